import type { TextStyle, ViewStyle } from 'react-native'
import type { useThemedColors } from '@ldg/loomwright-shared'
import { Mixins } from './theme'

export type ButtonType = 'primary' | 'secondary' | 'tertiary'
export type ButtonSize = 'small' | 'normal' | 'large'
/** A button's own colour at rest and while it is pressed. */
export type ButtonColor = { default: string; active: string }

type ButtonColors = Pick<ReturnType<typeof useThemedColors>, 'button'>

export const SMALL_BUTTON_SIZE = Mixins.scale(32)
export const NORMAL_BUTTON_SIZE = Mixins.scale(42)
export const LARGE_BUTTON_SIZE = Mixins.scale(52)

const shapes: Record<string, ViewStyle> = {
  small: { height: SMALL_BUTTON_SIZE, borderRadius: Mixins.scale(16) },
  normal: { height: NORMAL_BUTTON_SIZE, borderRadius: Mixins.scale(21) },
}
const largeShape: ViewStyle = { height: LARGE_BUTTON_SIZE, borderRadius: Mixins.scale(26) }

function backgroundOf(
  { button }: ButtonColors,
  pressed: boolean,
  type: ButtonType,
  disabled?: boolean,
  own?: ButtonColor,
) {
  if (type === 'tertiary') return 'transparent'
  if (type !== 'primary' && type !== 'secondary') return button.color
  if (disabled) return button.color_disabled
  if (own) return pressed ? own.active : own.default
  if (type === 'primary') return pressed ? button.color_active : button.color
  return pressed ? button.color_secondary_active : button.color_secondary
}

function textColorOf(
  { button }: ButtonColors,
  pressed: boolean,
  type: ButtonType,
  disabled?: boolean,
  own?: ButtonColor,
) {
  if (type !== 'primary' && type !== 'secondary' && type !== 'tertiary') return button.text
  if (disabled) return button.text_disabled
  if (type === 'primary') return button.text
  if (type === 'secondary') return button.text_secondary
  if (own) return pressed ? own.active : own.default
  return pressed ? button.text_tertiary_active : button.text_tertiary
}

export const buildButtonStyles = (
  colors: ButtonColors,
  pressed: boolean,
  type: ButtonType,
  size: ButtonSize,
  disabled?: boolean,
  buttonColor?: ButtonColor,
): ViewStyle => ({
  ...(shapes[size] ?? largeShape),
  backgroundColor: backgroundOf(colors, pressed, type, disabled, buttonColor),
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: type === 'tertiary' ? 0 : Mixins.scale(20),
})

export const buildStyles = (
  colors: ButtonColors,
  pressed: boolean,
  type: ButtonType,
  disabled?: boolean,
  buttonColor?: ButtonColor,
) => ({
  title: {
    color: textColorOf(colors, pressed, type, disabled, buttonColor),
    fontSize: Mixins.scale(16),
  } satisfies TextStyle,
  icon: { marginLeft: Mixins.scale(10) } satisfies TextStyle,
})
