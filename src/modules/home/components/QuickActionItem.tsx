import { Icon as DesignIcon, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { trackClick } from '@/utils/analytics'
import type { QuickActionLook } from '../quickActions'

type QuickActionItemProps = QuickActionLook & { onPress: () => void }

/** A round button with its caption below. */
export function QuickActionItem({
  title,
  icon,
  accessibilityLabel,
  accessibilityHint,
  onPress,
}: QuickActionItemProps) {
  const translate = useTranslate()
  const { home } = useOldThemedColors()

  const press = () => {
    // Reports say the same whatever the user's language.
    trackClick({ label: 'QuickAction', action: TEXT[accessibilityHint].en })
    onPress()
  }

  return (
    <Touchable
      accessibilityLabel={translate(accessibilityLabel)}
      accessibilityHint={translate(accessibilityHint)}
      onPress={press}
      style={styles.item}
    >
      <QuickActionCircle icon={icon} />
      <Text numberOfLines={2} style={[styles.caption, { color: home.text }]}>
        {translate(title)}
      </Text>
    </Touchable>
  )
}

export function QuickActionCircle({ icon }: Pick<QuickActionLook, 'icon'>) {
  const { home, surface } = useOldThemedColors()
  return (
    <View style={[styles.circle, { backgroundColor: surface }]}>
      {'glyph' in icon ? (
        <Icon
          iconSet="MaterialCommunityIcons"
          name={icon.glyph}
          size={Base.sizes.icon}
          color={home.icon}
        />
      ) : (
        <DesignIcon iconType={icon.drawing} fill={home.icon} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  item: { alignItems: 'center', width: scale(76) },
  circle: {
    ...circle(scale(64)),
    boxShadow: '0 2px 8px rgba(13, 27, 77, 0.08)',
  },
  caption: {
    marginTop: Base.spacing.xs,
    fontSize: scale(10),
    lineHeight: scale(13),
    textAlign: 'center',
  },
})
