import { SPACING } from '@ldg/loomwright-shared'
import { PickerField } from '@/components/inputs/PickerField'
import { TEXT } from '@/i18n/texts'

type PeriodPickerProps = { year: number; data: number[]; onYearSelect: (year: number) => void }

/** The year whose payslips are shown. */
export const PeriodPicker = ({ year, data, onYearSelect }: PeriodPickerProps) => (
  <PickerField
    testID="open-picker"
    labelKey={TEXT.PERIOD}
    data={data.map(String).map(value => ({ value, label: value }))}
    value={String(year)}
    start={String(year)}
    text={String(year)}
    onChange={value => onYearSelect(Number(value))}
    style={{ margin: SPACING.MD }}
  />
)
