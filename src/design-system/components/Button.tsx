import { useRef } from 'react'
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import type { IconKey } from '../icons/ICONS'
import { FONT_SIZE, scale, SPACING } from '../sizes'
import { type ThemedColorSet, useLegacyThemedColors } from '../theme'
import { FittingText } from './FittingText'
import { hitSlopFor } from './hitSlopFor'
import { Icon } from './Icon'
import { ShrinkPressable } from './ShrinkPressable'

type ButtonType = 'primary' | 'secondary' | 'tertiary'
type ButtonSize = 'small' | 'normal' | 'large'
type ButtonColorPair = { default: string; active: string }

export type ButtonProps = {
  title?: string
  type?: ButtonType
  size?: ButtonSize
  /** While the work that it returns is running, further presses do nothing. */
  onPress?: () => unknown
  disabled?: boolean
  /** Shows a spinner; the button still takes presses unless it is disabled too. */
  loading?: boolean
  iconName?: IconKey
  fullWidth?: boolean
  /** Paints the background, or the label of a tertiary button. */
  buttonColor?: ButtonColorPair
  uppercase?: boolean
  containerStyle?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
  buttonTextStyle?: StyleProp<TextStyle>
  disabledStyle?: StyleProp<ViewStyle>
  testID?: string
  accessibilityLabel?: string
}

const SMALL_BUTTON_SIZE = scale(32)
const NORMAL_BUTTON_SIZE = scale(42)
const LARGE_BUTTON_SIZE = scale(52)

const SIZES = {
  small: { height: SMALL_BUTTON_SIZE, borderRadius: SPACING.MD, paddingHorizontal: SPACING.SM },
  normal: { height: NORMAL_BUTTON_SIZE, borderRadius: scale(21), paddingHorizontal: SPACING.MD },
  large: { height: LARGE_BUTTON_SIZE, borderRadius: scale(26), paddingHorizontal: SPACING.XL },
}

export function Button({
  title,
  type = 'primary',
  size = 'large',
  onPress,
  disabled = false,
  loading = false,
  iconName,
  fullWidth = false,
  buttonColor,
  uppercase = false,
  containerStyle,
  buttonStyle,
  buttonTextStyle,
  disabledStyle,
  testID,
  accessibilityLabel,
}: ButtonProps) {
  const { button } = useLegacyThemedColors()
  const isWorking = useRef(false)
  const measures = SIZES[size] ?? SIZES.large
  const reach = hitSlopFor(measures.height)
  // A short label without padding is narrower than a finger.
  const sideReach = type === 'tertiary' ? SPACING.SM : reach
  const paint = (pressed: boolean) => getPaint(button, type, { disabled, pressed, buttonColor })

  const press = async () => {
    if (isWorking.current) return
    isWorking.current = true
    try {
      await onPress?.()
    } finally {
      isWorking.current = false
    }
  }

  return (
    <View style={[fullWidth && title ? styles.fullWidth : styles.centred, containerStyle]}>
      <ShrinkPressable
        style={({ pressed }) => [
          styles.pill,
          measures,
          type === 'tertiary' && styles.withoutPadding,
          { backgroundColor: paint(pressed).background },
          buttonStyle,
          disabled && disabledStyle,
        ]}
        hitSlop={{ top: reach, bottom: reach, left: sideReach, right: sideReach }}
        onPress={() => void press()}
        disabled={disabled}
        role="button"
        aria-busy={loading}
        aria-label={accessibilityLabel}
        testID={testID}
      >
        {({ pressed }) => {
          const color = paint(pressed).label
          return (
            <>
              <FittingText
                style={[styles.label, { color }, buttonTextStyle, loading && styles.invisible]}
              >
                {uppercase ? title?.toUpperCase() : title}
              </FittingText>
              {loading && (
                <ActivityIndicator style={styles.spinner} size="small" color={color} aria-hidden />
              )}
              {iconName && (
                <Icon
                  iconType={iconName}
                  fill={color}
                  style={[title ? styles.gap : undefined, loading && styles.invisible]}
                />
              )}
            </>
          )
        }}
      </ShrinkPressable>
    </View>
  )
}

function getPaint(
  colors: ThemedColorSet['button'],
  type: ButtonType,
  state: { disabled: boolean; pressed: boolean; buttonColor?: ButtonColorPair },
) {
  const { disabled, pressed, buttonColor } = state
  const custom = pressed ? buttonColor?.active : buttonColor?.default

  switch (type) {
    case 'primary':
      if (disabled) return { background: colors.color_disabled, label: colors.text_disabled }
      return {
        background: custom ?? (pressed ? colors.color_active : colors.color),
        label: colors.text,
      }
    case 'secondary':
      if (disabled) return { background: colors.color_disabled, label: colors.text_disabled }
      return {
        background: custom ?? (pressed ? colors.color_secondary_active : colors.color_secondary),
        label: colors.text_secondary,
      }
    case 'tertiary':
      if (disabled) return { background: 'transparent', label: colors.text_disabled }
      return {
        background: 'transparent',
        label: custom ?? (pressed ? colors.text_tertiary_active : colors.text_tertiary),
      }
    default:
      return { background: colors.color, label: colors.text }
  }
}

const styles = StyleSheet.create({
  fullWidth: { alignItems: 'stretch' },
  centred: { alignItems: 'center' },
  pill: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  withoutPadding: { paddingHorizontal: 0 },
  label: { fontSize: FONT_SIZE.MD, flexShrink: 1 },
  gap: { marginLeft: SPACING.XS },
  spinner: { ...StyleSheet.absoluteFill },
  invisible: { opacity: 0 },
})
