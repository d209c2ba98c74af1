import { ICONS, useThemedColors } from '@ldg/loomwright-shared'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { fingerRoom } from '@/components/access/fingerRoom'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { TEXT, type TextKey } from '@/i18n/texts'

type WebLinkProps = { textKey: TextKey; isOpening: boolean; onPress: () => void }

/** Leads from a header into the web application, once for each press. */
export function WebLink({ textKey, isOpening, onPress }: WebLinkProps) {
  const { primary } = useThemedColors()
  return (
    <Touchable
      accessibilityRole="link"
      disabled={isOpening}
      onPress={onPress}
      style={[styles.link, fingerRoom]}
    >
      <Text
        textKey={TEXT[textKey]}
        // Larger letters would reach into the title.
        maxFontSizeMultiplier={1}
        style={[styles.text, { color: primary }]}
      />
      {isOpening ? (
        <ActivityIndicator {...decorative} size={SIZE} color={primary} />
      ) : (
        <ICONS.OpenInNewIcon width={SIZE} height={SIZE} fill={primary} />
      )}
    </Touchable>
  )
}

const SIZE = Base.sizes.icon_small

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xxs },
  text: { fontSize: Base.fonts.s },
})
