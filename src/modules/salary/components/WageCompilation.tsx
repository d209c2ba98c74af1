import { FONT_SIZE, FONT_WEIGHT } from '@ldg/loomwright-shared'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import type { WageCompilation as Compilation } from '../store/payslipSlice'
import { AmountRow } from './AmountRow'
import { PayslipCard } from './PayslipCard'

type WageCompilationProps = {
  wageCompilation: Compilation
  onWageCompilationPress: () => void
  year: number
  isDownloading: boolean
}

/** The service tells of attachments of earnings from this year on. */
const FIRST_YEAR_OF_ATTACHMENTS = 2021

/** What a year's payslips come to. */
export function WageCompilation({
  wageCompilation,
  onWageCompilationPress,
  year,
  isDownloading,
}: WageCompilationProps) {
  const { title } = useOldThemedColors()
  return (
    <PayslipCard
      icon="text-box-check-outline"
      isLoading={isDownloading}
      onPress={onWageCompilationPress}
    >
      <Text
        textKey={TEXT.WAGE_COMPILATION}
        style={{ color: title, fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM }}
      />
      <AmountRow label="WAGES" amount={wageCompilation.wagesAmount} />
      <AmountRow label="DEDUCTIONS" amount={wageCompilation.expensesAmount} />
      <AmountRow label="TAX_DEDUCTIONS" amount={wageCompilation.deductionsAmount} />
      {year >= FIRST_YEAR_OF_ATTACHMENTS && (
        <AmountRow
          label="ATTACHMENT_OF_EARNINGS"
          amount={wageCompilation.mandatoryTaxDeductionsAmount}
        />
      )}
      <AmountRow label="HOLIDAY_ALLOWANCE_INFO" amount={wageCompilation.vacationPayBasis} />
    </PayslipCard>
  )
}
