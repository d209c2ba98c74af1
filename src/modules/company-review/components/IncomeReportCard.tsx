import { useThemedColors } from '@ldg/loomwright-shared'
import { useAppSelector } from '@/store/hooks'
import { selectVariation } from '../store/comparison'
import {
  selectOtherOperatingRevenue,
  selectSalesRevenue,
  selectTotalOperatingRevenue,
} from '../store/reviewSlice'
import { ReportCard } from './ReportCard'

const selectTotalVariation = selectVariation(({ operatingRevenues }) => operatingRevenues.total)

export function IncomeReportCard() {
  const { bar_graph } = useThemedColors()
  return (
    <ReportCard
      title="OPERATING_REVENUE"
      color={bar_graph.first_column}
      variation={useAppSelector(selectTotalVariation)}
      rows={[
        ['SALES_REVENUE', useAppSelector(selectSalesRevenue)],
        ['OTHER_OPERATING_REVENUE', useAppSelector(selectOtherOperatingRevenue)],
      ]}
      total={useAppSelector(selectTotalOperatingRevenue)}
    />
  )
}
