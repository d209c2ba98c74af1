import { useToday } from '@/components/hooks/useToday'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import dayjs from '@/utils/dayjs'
import { formatShortMonth } from '../formats'
import { selectIsLoading, selectMonthlyRevenueSummary } from '../store/reviewSlice'

/** The sums since January, month by month, of the year in which last month lies. */
export function useGetDataForLineGraph() {
  const language = useAppSelector(getLanguage)
  const isLoading = useAppSelector(selectIsLoading)
  const months = useAppSelector(selectMonthlyRevenueSummary)
  const year = dayjs(useToday()).subtract(1, 'month').year()

  const yearToDateRevenues = months
    .filter(({ month }) => dayjs(month).year() === year)
    .map(({ month, operatingRevenues, operatingExpenses, operatingResult }, index) => ({
      month: index,
      monthShortFormat: formatShortMonth(month, language),
      total: operatingResult.yearToDate,
      yearToDatePercentageVariation: operatingResult.yearToDatePercentageVariation,
      operatingRevenues: {
        salesRevenues: operatingRevenues.salesRevenue.yearToDate,
        otherRevenues: operatingRevenues.otherOperatingRevenue.yearToDate,
        total: operatingRevenues.total.yearToDate,
        yearToDatePercentageVariation: operatingRevenues.total.yearToDatePercentageVariation,
      },
      operatingExpenses: {
        costSales: operatingExpenses.costOfSales.yearToDate,
        salaryExpenses: operatingExpenses.salaryExpenses.yearToDate,
        amortizationExpenses: operatingExpenses.depreciationAndAmortization.yearToDate,
        otherOperatingExpenses: operatingExpenses.otherOperatingExpenses.yearToDate,
        total: operatingExpenses.total.yearToDate,
        yearToDatePercentageVariation: operatingExpenses.total.yearToDatePercentageVariation,
      },
    }))

  return {
    isLoading,
    isEmpty: !isLoading && yearToDateRevenues.every(({ total }) => total === 0),
    year,
    yearToDateRevenues,
    yearToDateOperatingRevenues: yearToDateRevenues.map(month => month.operatingRevenues),
    yearToDateOperatingExpenses: yearToDateRevenues.map(month => month.operatingExpenses),
    yearToDateOperatingResults: yearToDateRevenues.map(
      ({ total, yearToDatePercentageVariation, monthShortFormat }) => ({
        operatingResult: total,
        yearToDatePercentageVariation,
        monthShortFormat,
      }),
    ),
  }
}

export type LineGraphData = ReturnType<typeof useGetDataForLineGraph>
