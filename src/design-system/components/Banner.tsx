import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import type { IconKey } from '../icons/ICONS'
import { BORDER_RADIUS, FONT_SIZE, scale, SPACING } from '../sizes'
import { useThemedColors } from '../theme'
import { Icon } from './Icon'
import { Pressable } from './Pressable'
import { Text } from './Text'

export type BannerVariant =
  | 'information'
  | 'warning'
  | 'error'
  | 'success'
  | 'passive'
  | 'automation'

type BannerProps = {
  variant?: BannerVariant
  text: string
  disabled?: boolean
  /** Applied to the touch area and to the strip in it. */
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  onPress?: () => void
}

const VARIANTS = {
  information: { surface: 'INFORMATION_SURFACE', icon: 'Info' },
  warning: { surface: 'WARNING_SURFACE', icon: 'Info' },
  error: { surface: 'ERROR_SURFACE', icon: 'WarningIcon' },
  success: { surface: 'SUCCESS_SURFACE', icon: 'CheckCircleIcon' },
  passive: { surface: 'PASSIVE_SURFACE', icon: 'LockIcon' },
  automation: { surface: 'AUTOMATION_SURFACE', icon: 'AutoAwesomeIcon' },
} as const satisfies Record<BannerVariant, { surface: string; icon: IconKey }>

/** A coloured message strip. Its surfaces are light in both appearances, so its text stays dark. */
export function Banner({
  variant = 'information',
  text,
  disabled,
  containerStyle,
  textStyle,
  onPress,
}: BannerProps) {
  const colors = useThemedColors()
  const { surface, icon } = VARIANTS[variant] ?? VARIANTS.information
  const color = colors.PRIMARY_TEXT__STATIC_DARK
  const leadsSomewhere = !disabled && onPress !== undefined

  return (
    <Pressable
      style={({ pressed }) => [containerStyle, pressed && styles.pressed]}
      onPress={onPress}
      disabled={!leadsSomewhere}
      role={leadsSomewhere ? 'button' : undefined}
    >
      <View style={[styles.strip, { backgroundColor: colors[surface] }, containerStyle]}>
        <Icon iconType={icon} fill={color} />
        <Text style={[styles.text, { color }, textStyle]}>{text}</Text>
        {leadsSomewhere && <Icon iconType="ChevronRightIcon" fill={color} style={styles.chevron} />}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(48),
    borderRadius: BORDER_RADIUS.XS,
    padding: SPACING.SM,
  },
  text: { flex: 1, marginLeft: SPACING.SM, fontSize: FONT_SIZE.XS },
  chevron: { marginLeft: SPACING.SM },
  pressed: { opacity: 0.5 },
})
