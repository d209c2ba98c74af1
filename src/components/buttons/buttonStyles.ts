import type { ThemedColorSet } from '@ldg/loomwright-shared'
import type { TextStyle, ViewStyle } from 'react-native'
import {
  type ButtonColorPair,
  type ButtonSize,
  type ButtonType,
  getButtonColors,
  getButtonShape,
} from '@/design-system/components/buttonLook'
import { Mixins } from '../theme'

export {
  LARGE_BUTTON_SIZE,
  NORMAL_BUTTON_SIZE,
  SMALL_BUTTON_SIZE,
} from '@/design-system/components/buttonLook'

type ButtonColors = Pick<ThemedColorSet, 'button'>

export const buildButtonStyles = (
  colors: ButtonColors,
  pressed: boolean,
  type: ButtonType,
  size: ButtonSize,
  disabled?: boolean,
  buttonColor?: ButtonColorPair,
): ViewStyle => ({
  ...getButtonShape(size),
  backgroundColor: getButtonColors(colors, { type, pressed, disabled, buttonColor }).background,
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
  buttonColor?: ButtonColorPair,
) => ({
  title: {
    color: getButtonColors(colors, { type, pressed, disabled, buttonColor }).label,
    fontSize: Mixins.scale(16),
  } satisfies TextStyle,
  icon: { marginLeft: Mixins.scale(10) } satisfies TextStyle,
})
