import { useThemedColors } from '@ldg/loomwright-shared'
import { useAppSelector } from '@/store/hooks'
import { selectVariation } from '../store/comparison'
import {
  selectCostOfSales,
  selectDepreciationAndAmortization,
  selectOtherOperatingExpenses,
  selectSalaryExpenses,
  selectTotalOperatingExpenses,
} from '../store/reviewSlice'
import { ReportCard } from './ReportCard'

const selectTotalVariation = selectVariation(({ operatingExpenses }) => operatingExpenses.total)

export function ExpenseReportCard() {
  const { bar_graph } = useThemedColors()
  return (
    <ReportCard
      title="OPERATING_EXPENSES"
      color={bar_graph.second_column}
      variation={useAppSelector(selectTotalVariation)}
      rows={[
        ['COST_OF_SALES', useAppSelector(selectCostOfSales)],
        ['SALARY_COST', useAppSelector(selectSalaryExpenses)],
        ['DEPRECIATION_AND_AMORTIZATION', useAppSelector(selectDepreciationAndAmortization)],
        ['OTHER_OPERATING_EXPENSES', useAppSelector(selectOtherOperatingExpenses)],
      ]}
      total={useAppSelector(selectTotalOperatingExpenses)}
    />
  )
}
