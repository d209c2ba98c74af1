import { scale, SPACING } from '@ldg/loomwright-shared'
import { FlatList, StyleSheet } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { trackClick } from '@/utils/analytics'
import { formatMonth, formatRevenues, formatShortMonth } from '../formats'
import type { MonthlyRevenueSummary } from '../store/monthlyRevenueSummary'
import {
  companyReviewActions,
  selectIsLoading,
  selectMonthlyRevenueSummary,
  selectSelectedMonthIndex,
} from '../store/reviewSlice'
import { ColumnChart } from './ColumnChart'

const SHOWN_MONTHS = 12
const HIGHEST_COLUMN = scale(112)

const totalsOf = ({ operatingRevenues, operatingExpenses }: MonthlyRevenueSummary) => ({
  revenues: operatingRevenues.total.currentMonth,
  expenses: operatingExpenses.total.currentMonth,
})

/** What each month of the last year has earned and cost. Pressing one shows it. */
export function BarGraph() {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const months = useAppSelector(selectMonthlyRevenueSummary)
  const selectedIndex = useAppSelector(selectSelectedMonthIndex)
  const isLoading = useAppSelector(selectIsLoading)

  const highest = Math.max(
    0,
    ...months.map(totalsOf).flatMap(({ revenues, expenses }) => [revenues, expenses]),
  )
  // Where there is nothing the columns are empty.
  const scaleFactor = HIGHEST_COLUMN / (highest + 1e-8)

  const describe = (month: MonthlyRevenueSummary) => {
    const { revenues, expenses } = totalsOf(month)
    return [
      formatMonth(month.month, language),
      `${translate('OPERATING_REVENUE')} ${formatRevenues(revenues, language)}`,
      `${translate('OPERATING_EXPENSES')} ${formatRevenues(expenses, language)}`,
    ].join(', ')
  }

  return (
    <FlatList
      // Opens at its right end, where the last month stands.
      inverted
      horizontal
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      data={months.slice(-SHOWN_MONTHS).reverse()}
      initialNumToRender={SHOWN_MONTHS}
      keyExtractor={({ month }) => month}
      renderItem={({ item, index }) => {
        const monthIndex = months.length - 1 - index
        const { revenues, expenses } = totalsOf(item)
        return (
          <ColumnChart
            axisDescription={formatShortMonth(item.month, language)}
            firstColumnValue={revenues}
            secondColumnValue={expenses}
            isSelected={monthIndex === selectedIndex}
            scaleFactor={scaleFactor}
            loading={isLoading}
            accessibilityLabel={describe(item)}
            testID={`column-chart-${index}`}
            onPress={() => {
              trackClick({ label: 'bar_graph_month', action: `M-${index}` })
              dispatch(companyReviewActions.selectMonth(monthIndex))
            }}
          />
        )
      }}
      contentContainerStyle={styles.months}
    />
  )
}

const styles = StyleSheet.create({ months: { marginTop: SPACING.XS } })
