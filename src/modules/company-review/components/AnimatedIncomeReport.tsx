import type { SharedValue } from 'react-native-reanimated'
import type { LineGraphData } from '../graph/useGetDataForLineGraph'
import { AnimatedReport } from './AnimatedReport'

type AnimatedIncomeReportProps = Pick<LineGraphData, 'yearToDateOperatingRevenues'> & {
  currentMonth: SharedValue<number>
}

export const AnimatedIncomeReport = ({
  currentMonth,
  yearToDateOperatingRevenues,
}: AnimatedIncomeReportProps) => (
  <AnimatedReport
    currentMonth={currentMonth}
    title="OPERATING_REVENUE"
    months={yearToDateOperatingRevenues}
    rows={[
      ['SALES_REVENUE', 'salesRevenues'],
      ['OTHER_OPERATING_REVENUE', 'otherRevenues'],
    ]}
  />
)
