import { Pressable, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { CheckboxIcon, type CheckboxIconProps } from './CheckboxIcon'
import { useEntryText } from './hooks/useEntryText'
import { Text } from './Text'
import { onKey } from './onKey'

export type CheckboxProps = Pick<CheckboxIconProps, 'color' | 'size'> & {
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
  color,
  size,
  style,
  testID,
  accessibilityLabel,
}: CheckboxProps) {
  const textOf = useEntryText()
  const isBlocked = disabled || isReadOnly
  const label = labelTextKey && (
    <Text textKey={labelTextKey} uppercase={uppercase} style={[styles.label, labelStyle]} />
  )

  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel ?? textOf(labelTextKey)}
      aria-checked={checked && !disabled}
      testID={testID}
      disabled={isBlocked}
      onPress={onPress}
      {...onKey(' ', isBlocked ? undefined : onPress)}
      style={[styles.row, style, disabled && styles.disabled]}
    >
      {labelFirst && label}
      <CheckboxIcon checked={checked} disabled={disabled} color={color} size={size} />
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
