import {
  type ColorValue,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from './hooks/useEntryText'
import { Icon } from './Icon'
import { Text } from './Text'
import { pressOnSpace } from './pressOnSpace'
import { Colors } from './theme'

export type CheckboxProps = {
  checked?: boolean
  onPress?: () => void
  /** Greyed, and always drawn empty. */
  disabled?: boolean
  /** Shows its state but takes no presses. */
  isReadOnly?: boolean
  labelTextKey?: TextEntry
  labelStyle?: StyleProp<TextStyle>
  labelFirst?: boolean
  uppercase?: boolean
  color?: ColorValue
  size?: number
  style?: StyleProp<ViewStyle>
  testID?: string
  accessibilityLabel?: string
}

export function Checkbox({
  checked = false,
  onPress,
  disabled = false,
  isReadOnly = false,
  labelTextKey,
  labelStyle,
  labelFirst = false,
  uppercase,
  color = Colors.OLD_DEFAULT_COLORS.icon,
  size = 26,
  style,
  testID,
  accessibilityLabel,
}: CheckboxProps) {
  const textOf = useEntryText()
  const isBlocked = disabled || isReadOnly
  const isTicked = checked && !disabled
  const label = labelTextKey && (
    <Text textKey={labelTextKey} uppercase={uppercase} style={[styles.label, labelStyle]} />
  )

  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel ?? textOf(labelTextKey)}
      aria-checked={isTicked}
      testID={testID}
      disabled={isBlocked}
      onPress={onPress}
      {...pressOnSpace(isBlocked ? undefined : onPress)}
      style={[styles.row, style, disabled && styles.disabled]}
    >
      {labelFirst && label}
      <Icon
        iconSet="MaterialIcons"
        name={isTicked ? 'check-box' : 'check-box-outline-blank'}
        testID={isTicked ? 'CheckedIcon' : 'CheckBoxOutlinedIcon'}
        size={size}
        color={disabled ? Colors.OLD_DEFAULT_COLORS.icon : color}
      />
      {!labelFirst && label}
    </Pressable>
  )
}

export default Checkbox

const styles = StyleSheet.create({
  disabled: { opacity: 0.3 },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { marginHorizontal: 4 },
})
