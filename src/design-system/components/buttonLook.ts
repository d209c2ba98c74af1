import { scale, SPACING } from '../sizes'
import type { ThemedColorSet } from '../theme'
import { hitSlopFor } from './hitSlopFor'

export type ButtonType = 'primary' | 'secondary' | 'tertiary'
export type ButtonSize = 'small' | 'normal' | 'large'
/** A button's own colour at rest and while it is pressed. */
export type ButtonColorPair = { default: string; active: string }

export const SMALL_BUTTON_SIZE = scale(32)
export const NORMAL_BUTTON_SIZE = scale(42)
export const LARGE_BUTTON_SIZE = scale(52)

const SHAPES = {
  small: { height: SMALL_BUTTON_SIZE, borderRadius: scale(16), paddingHorizontal: SPACING.SM },
  normal: { height: NORMAL_BUTTON_SIZE, borderRadius: scale(21), paddingHorizontal: SPACING.MD },
  large: { height: LARGE_BUTTON_SIZE, borderRadius: scale(26), paddingHorizontal: SPACING.XL },
}

export const getButtonShape = (size: ButtonSize) => SHAPES[size] ?? SHAPES.large

/** How far a finger may miss the button. */
export function getButtonReach(size: ButtonSize, type: ButtonType) {
  const reach = hitSlopFor(getButtonShape(size).height)
  // A short label without padding is narrower than a finger.
  const side = type === 'tertiary' ? SPACING.SM : reach
  return { top: reach, bottom: reach, left: side, right: side }
}

type ButtonState = {
  type: ButtonType
  disabled?: boolean
  pressed: boolean
  buttonColor?: ButtonColorPair
}

/** The colours of a button's background and of what stands on it. */
export function getButtonColors(
  { button }: Pick<ThemedColorSet, 'button'>,
  { type, disabled = false, pressed, buttonColor }: ButtonState,
) {
  const custom = pressed ? buttonColor?.active : buttonColor?.default

  switch (type) {
    case 'primary':
      if (disabled) return { background: button.color_disabled, label: button.text_disabled }
      return {
        background: custom ?? (pressed ? button.color_active : button.color),
        label: button.text,
      }
    case 'secondary':
      if (disabled) return { background: button.color_disabled, label: button.text_disabled }
      return {
        background: custom ?? (pressed ? button.color_secondary_active : button.color_secondary),
        label: button.text_secondary,
      }
    case 'tertiary':
      if (disabled) return { background: 'transparent', label: button.text_disabled }
      return {
        background: 'transparent',
        label: custom ?? (pressed ? button.text_tertiary_active : button.text_tertiary),
      }
    default:
      return { background: button.color, label: button.text }
  }
}
