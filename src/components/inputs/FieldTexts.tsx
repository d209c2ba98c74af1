import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FittingText } from '@/design-system/components/FittingText'
import { Text } from '../layout/Text'
import { Mixins } from '../theme'

type FieldTextsProps = {
  label: string
  value?: string
  /** Makes the letters of the value smaller where its end would be cut off, as the year of a date. */
  isValueFitting?: boolean
  /** Below the value, in smaller letters. */
  detail?: string
  labelColor: ColorValue
  valueColor: ColorValue
  /** How large the label is while there is no value. */
  emptyLabelSize?: number
  valueStyle?: StyleProp<TextStyle>
}

/** The label of a field that opens something to choose from, above what was chosen. */
export function FieldTexts({
  label,
  value,
  isValueFitting = false,
  detail,
  labelColor,
  valueColor,
  emptyLabelSize = Mixins.scale(16),
  valueStyle,
}: FieldTextsProps) {
  const Value = isValueFitting ? FittingText : Text
  const fontSize = value ? Mixins.scale(12) : emptyLabelSize
  return (
    <View style={styles.column}>
      <Text numberOfLines={1} style={[styles.label, { color: labelColor, fontSize }]}>
        {label}
      </Text>
      {!!value && (
        <Value numberOfLines={1} style={[styles.value, { color: valueColor }, valueStyle]}>
          {value}
        </Value>
      )}
      {!!detail && (
        <Text numberOfLines={1} style={[styles.detail, { color: valueColor }]}>
          {detail}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'center' },
  // As high as in a text field, so that fields side by side stand on one line.
  label: { lineHeight: Mixins.scale(20) },
  value: { fontSize: Mixins.scale(16), lineHeight: Mixins.scale(20), letterSpacing: 0.6 },
  detail: { fontSize: Mixins.scale(12) },
})
