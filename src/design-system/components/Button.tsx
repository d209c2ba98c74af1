/*
 * Draws the design system's button: a pill with a label that shrinks to fit, an optional icon and
 * a spinner while loading. Type, pressed state, disabled state and custom colours go through one
 * colour lookup, which is repeated for the background and for the content as the pressed state
 * changes. Size and type also decide the shape and the touch reach. Presses pass through
 * useActOnce before they reach the caller's handler, so the work that handler returns matters.
 */
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import type { IconKey } from '../icons/ICONS'
import { FONT_SIZE, SPACING } from '../sizes'
import { useLegacyThemedColors } from '../theme'
import { useActOnce } from '../useActOnce'
import {
  type ButtonColorPair,
  type ButtonSize,
  type ButtonType,
  getButtonColors,
  getButtonReach,
  getButtonShape,
} from './buttonLook'
import { FittingText } from './FittingText'
import { Icon } from './Icon'
import { ShrinkPressable } from './ShrinkPressable'

export type ButtonProps = {
  title?: string
  /**
   * Tertiary also drops the pill's horizontal padding.
   */
  type?: ButtonType
  size?: ButtonSize
  /** While the work that it returns is running, further presses do nothing. */
  onPress?: () => unknown
  disabled?: boolean
  /** Shows a spinner; the button still takes presses unless it is disabled too. */
  loading?: boolean
  iconName?: IconKey
  /**
   * Takes effect only with a title; a button with just an icon stays centred at its own width.
   */
  fullWidth?: boolean
  /** Paints the background, or the label of a tertiary button. */
  buttonColor?: ButtonColorPair
  uppercase?: boolean
  containerStyle?: StyleProp<ViewStyle>
  /**
   * Applied after the computed background, so a backgroundColor given here wins in the pressed and
   * disabled states too.
   */
  buttonStyle?: StyleProp<ViewStyle>
  /**
   * Can override the label's colour, but the icon and the spinner keep the computed one. It can't
   * bring the label back during loading, since the hiding style comes after it.
   */
  buttonTextStyle?: StyleProp<TextStyle>
  /**
   * Applied last and only while disabled, so it overrides buttonStyle.
   */
  disabledStyle?: StyleProp<ViewStyle>
  testID?: string
  accessibilityLabel?: string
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
  const colors = useLegacyThemedColors()
  // Wrapped so that a second press is dropped while the promise from the first is pending. Handing
  // the caller's onPress straight to the pressable would lose that.
  const press = useActOnce(onPress)
  // Both the pill's style and its content call this with the same pressed flag, which keeps
  // background and label in step.
  const paint = (pressed: boolean) =>
    getButtonColors(colors, { type, pressed, disabled, buttonColor })

  return (
    <View style={[fullWidth && title ? styles.fullWidth : styles.centred, containerStyle]}>
      <ShrinkPressable
        style={({ pressed }) => [
          styles.pill,
          getButtonShape(size),
          type === 'tertiary' && styles.withoutPadding,
          { backgroundColor: paint(pressed).background },
          buttonStyle,
          disabled && disabledStyle,
        ]}
        hitSlop={getButtonReach(size, type)}
        onPress={() => void press()}
        disabled={disabled}
        role="button"
        aria-busy={loading}
        aria-label={accessibilityLabel}
        testID={testID}
      >
        {({ pressed }) => {
          // One colour serves the label, the spinner and the icon. While loading, the label and
          // the icon turn transparent instead of being removed, so the button keeps its width and
          // the spinner lies over the space they hold.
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
