import { FONT_SIZE, FONT_WEIGHT, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { getDisplayDate } from '@/utils/dates'
import { formatNumber } from '@/utils/numbers'
import type { Payslip } from '../store/payslipSlice'
import { AmountRow } from './AmountRow'
import { PayslipCard } from './PayslipCard'

type PayslipEntryProps = {
  payslip: Payslip
  isDownloading: boolean
  onPayslipPress: (id: number, title: string) => void
}

/** One payslip with its main figures. */
export function PayslipEntry({ payslip, isDownloading, onPayslipPress }: PayslipEntryProps) {
  const translate = useTranslate()
  const { title, text } = useOldThemedColors()
  const { id, number, date, employee } = payslip
  const name = `${number}-${date.split('-')[0]}`
  return (
    <PayslipCard
      icon="credit-card-outline"
      isLoading={isDownloading}
      onPress={() => onPayslipPress(id, `${translate('PAYSLIP')}-${name}`)}
    >
      <View style={styles.head}>
        <View style={styles.name}>
          <Text style={[styles.title, { color: title }]}>{`${name} ${employee.firstName}`}</Text>
          <Text style={[styles.date, { color: text }]}>{getDisplayDate(date)}</Text>
        </View>
        <Text style={[styles.title, styles.amount, { color: title }]}>
          {formatNumber(payslip.amount)}
        </Text>
      </View>
      <AmountRow label="BASE_AMOUNT" amount={payslip.grossAmount} />
      <AmountRow label="TAX_DEDUCTION" amount={payslip.taxDeduction} />
      <AmountRow label="HOLIDAY_ALLOWANCE" amount={payslip.vacationAllowanceAmount} />
    </PayslipCard>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: SPACING.XS },
  name: { flexShrink: 1, marginRight: SPACING.XS },
  title: { fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  amount: { flexShrink: 0 },
  date: { fontSize: FONT_SIZE.XXS },
})
