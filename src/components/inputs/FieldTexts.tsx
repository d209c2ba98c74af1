import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { Text } from '../layout/Text'
import { Mixins } from '../theme'

export type FieldTextsProps = {
  label: string
  value?: string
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
  detail,
  labelColor,
  valueColor,
  emptyLabelSize = Mixins.scale(16),
  valueStyle,
}: FieldTextsProps) {
  const fontSize = value ? Mixins.scale(12) : emptyLabelSize
  return (
    <View style={styles.column}>
      <Text numberOfLines={1} style={[styles.label, { color: labelColor, fontSize }]}>
        {label}
      </Text>
      {!!value && (
        <Text numberOfLines={1} style={[styles.value, { color: valueColor }, valueStyle]}>
          {value}
        </Text>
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
