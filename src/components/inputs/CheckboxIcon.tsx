import type { ColorValue } from 'react-native'
import { Icon } from '../media/Icon'
import { Colors } from '../theme'

export type CheckboxIconProps = {
  checked: boolean
  disabled?: boolean
  color?: ColorValue
  size?: number
}

/** The box alone, for a control that can be pressed as a whole. A disabled one is always empty. */
export function CheckboxIcon({
  checked,
  disabled = false,
  color = Colors.OLD_DEFAULT_COLORS.icon,
  size = 26,
}: CheckboxIconProps) {
  const isTicked = checked && !disabled
  return (
    <Icon
      iconSet="MaterialIcons"
      name={isTicked ? 'check-box' : 'check-box-outline-blank'}
      testID={isTicked ? 'CheckedIcon' : 'CheckBoxOutlinedIcon'}
      size={size}
      color={disabled ? Colors.OLD_DEFAULT_COLORS.icon : color}
    />
  )
}
