import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import type { TextEntry } from '@/i18n/texts'
import { CheckboxIcon } from './CheckboxIcon'
import { useEntryText } from './hooks/useEntryText'
import { onKey } from './onKey'
import { Row } from './Row'
import { Text } from './Text'
import { Base } from './theme'

export type RowWithCheckBoxProps = {
  /** Wins over `label`. */
  labelKey?: TextEntry
  label?: string
  checked?: boolean
  /** Locks the check box, not the row: a press on either is a press on the row. */
  isReadOnly?: boolean
  /** Laid over the row and over the check box. */
  style?: StyleProp<ViewStyle>
  onPress?: () => void
}

export function RowWithCheckBox({
  labelKey,
  label,
  checked = false,
  style,
  onPress,
}: RowWithCheckBoxProps) {
  const colors = useThemedColors()
  const textOf = useEntryText()
  return (
    <View {...onKey(' ', onPress)}>
      <Row
        accessibilityRole="checkbox"
        accessibilityLabel={textOf(labelKey, label)}
        aria-checked={checked}
        onPress={onPress}
        style={[styles.row, style]}
      >
        <Text textKey={labelKey} style={[styles.label, { color: colors.text }]}>
          {label}
        </Text>
        <View style={style}>
          <CheckboxIcon checked={checked} color={checked ? colors.primary : PALETTE.GREY_40} />
        </View>
      </Row>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    height: scale(58),
    borderRadius: Base.spacing.xxs,
    paddingRight: Base.spacing.md,
    justifyContent: 'space-between',
  },
  label: { flexShrink: 1, marginLeft: Base.spacing.md, fontSize: Base.spacing.md },
})
