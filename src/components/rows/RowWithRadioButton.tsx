import { PALETTE, scale, useThemedColors } from '@ldg/loomwright-shared'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { ChoiceRow } from './ChoiceRow'
import { RadioButton } from './RadioButton'

type RowWithRadioButtonProps = {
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
  checked = false,
  isReadOnly,
  style,
  ...row
}: RowWithRadioButtonProps) {
  const colors = useThemedColors()
  return (
    <ChoiceRow
      {...row}
      role="radio"
      checked={checked}
      style={[
        styles.row,
        checked && { borderColor: colors.primary, backgroundColor: colors.row.selected },
        style,
      ]}
    >
      <RadioButton
        checked={checked}
        isReadOnly={isReadOnly}
        fill={checked ? colors.primary : PALETTE.GREY_40}
        style={style}
      />
    </ChoiceRow>
  )
}

const styles = StyleSheet.create({
  // Every row has the border, so that nothing moves when one is chosen.
  row: { paddingRight: scale(14), borderWidth: scale(1), borderColor: 'transparent' },
})
