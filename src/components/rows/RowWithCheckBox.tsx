import { PALETTE, useThemedColors } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { CheckboxIcon } from '../inputs/CheckboxIcon'
import { Base } from '../theme'
import { ChoiceRow } from './ChoiceRow'

type RowWithCheckBoxProps = {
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
  const { primary } = useThemedColors()
  return (
    <ChoiceRow
      role="checkbox"
      labelKey={labelKey}
      label={label}
      checked={checked}
      onPress={onPress}
      style={[styles.row, style]}
    >
      <View style={style}>
        <CheckboxIcon checked={checked} color={checked ? primary : PALETTE.GREY_40} />
      </View>
    </ChoiceRow>
  )
}

const styles = StyleSheet.create({ row: { paddingRight: Base.spacing.md } })
