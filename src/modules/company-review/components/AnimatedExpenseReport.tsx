import type { SharedValue } from 'react-native-reanimated'
import type { LineGraphData } from '../graph/useGetDataForLineGraph'
import { AnimatedReport } from './AnimatedReport'

type AnimatedExpenseReportProps = Pick<LineGraphData, 'yearToDateOperatingExpenses'> & {
  currentMonth: SharedValue<number>
}

export const AnimatedExpenseReport = ({
  currentMonth,
  yearToDateOperatingExpenses,
}: AnimatedExpenseReportProps) => (
  <AnimatedReport
    currentMonth={currentMonth}
    title="OPERATING_EXPENSES"
    months={yearToDateOperatingExpenses}
    rows={[
      ['COST_OF_SALES', 'costSales'],
      ['SALARY_COST', 'salaryExpenses'],
      ['DEPRECIATION_AND_AMORTIZATION', 'amortizationExpenses'],
      ['OTHER_OPERATING_EXPENSES', 'otherOperatingExpenses'],
    ]}
  />
)
