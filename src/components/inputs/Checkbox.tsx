import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { hitSlopFor } from '@/design-system/components/hitSlopFor'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { CheckboxIcon, type CheckboxIconProps } from './CheckboxIcon'

type CheckboxProps = Pick<CheckboxIconProps, 'color' | 'size'> & {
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
  size = 26,
  style,
  testID,
  accessibilityLabel,
}: CheckboxProps) {
  const textOf = useEntryText()
  const label = labelTextKey && (
    <Text textKey={labelTextKey} uppercase={uppercase} style={[styles.label, labelStyle]} />
  )

  return (
    <Pressable
      role="checkbox"
      aria-label={accessibilityLabel ?? textOf(labelTextKey)}
      aria-checked={checked && !disabled}
      testID={testID}
      disabled={disabled || isReadOnly}
      hitSlop={hitSlopFor(size)}
      onPress={onPress}
      style={[styles.row, style, disabled && styles.disabled]}
    >
      {labelFirst && label}
      <CheckboxIcon checked={checked} disabled={disabled} color={color} size={size} />
      {!labelFirst && label}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.3 },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { marginHorizontal: 4 },
})
