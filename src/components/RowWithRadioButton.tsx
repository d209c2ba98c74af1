import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from './hooks/useEntryText'
import { onKey } from './onKey'
import { RadioButton } from './RadioButton'
import { Row } from './Row'
import { Text } from './Text'
import { Base } from './theme'

export type RowWithRadioButtonProps = {
  /** Wins over `label`. */
  labelKey?: TextEntry
  label?: string
  checked?: boolean
  /** Locks the radio button, not the row. */
  isReadOnly?: boolean
  testID?: string
  /** Laid over the row and over the radio button. */
  style?: StyleProp<ViewStyle>
  onPress?: () => void
}

export function RowWithRadioButton({
  labelKey,
  label,
  checked = false,
  isReadOnly = false,
  testID,
  style,
  onPress,
}: RowWithRadioButtonProps) {
  const colors = useThemedColors()
  const textOf = useEntryText()
  return (
    <View {...onKey(' ', onPress)}>
      <Row
        accessibilityRole="radio"
        accessibilityLabel={textOf(labelKey, label)}
        aria-checked={checked}
        testID={testID}
        onPress={onPress}
        style={[
          styles.row,
          checked && {
            borderWidth: scale(1),
            borderColor: colors.primary,
            backgroundColor: colors.row.selected,
          },
          style,
        ]}
      >
        <Text textKey={labelKey} style={[styles.label, { color: colors.text }]}>
          {label}
        </Text>
        <RadioButton
          checked={checked}
          isReadOnly={isReadOnly}
          fill={checked ? colors.primary : PALETTE.GREY_40}
          style={style}
        />
      </Row>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    height: scale(58),
    borderRadius: Base.spacing.xxs,
    paddingRight: scale(14),
    justifyContent: 'space-between',
  },
  label: { flexShrink: 1, marginLeft: Base.spacing.md, fontSize: Base.spacing.md },
})
