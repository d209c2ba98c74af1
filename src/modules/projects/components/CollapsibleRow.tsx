import { FONT_WEIGHT, scale, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Fold } from '@/components/layout/Fold'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'

type CollapsibleRowProps = { titleKey: TextKey; text: string; defaultIsCollapsed?: boolean }

/** A text that folds away under its title. */
export function CollapsibleRow({ titleKey, text, defaultIsCollapsed = true }: CollapsibleRowProps) {
  const colors = useThemedColors()
  // As beside it in the sections.
  const { icon } = useOldThemedColors()
  const [isCollapsed, setCollapsed] = useState(defaultIsCollapsed)
  return (
    <View style={styles.section}>
      <Touchable
        aria-expanded={!isCollapsed}
        onPress={() => setCollapsed(!isCollapsed)}
        style={styles.header}
      >
        <Text textKey={TEXT[titleKey]} style={[styles.title, { color: colors.text }]} />
        <Icon
          iconSet="MaterialCommunityIcons"
          name={isCollapsed ? 'chevron-down' : 'chevron-up'}
          size={Base.sizes.icon}
          color={icon}
        />
      </Touchable>
      <Fold isOpen={!isCollapsed}>
        <Text style={[styles.text, { color: colors.subtext }]}>{text}</Text>
      </Fold>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: Base.spacing.md },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: scale(60),
  },
  title: { fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM },
  text: { paddingBottom: Base.spacing.sm, fontSize: Base.fonts.s },
})
