import type { RootState } from '@/store/rootReducer'
import type { MonthlyRevenueSummary, RevenueFigure } from './monthlyRevenueSummary'
import { calculatePercentageVariation } from './revenueFolding'
import {
  selectComparingMonth,
  selectCurrentMonth,
  selectMonthlyRevenueSummary,
} from './reviewSlice'

/** By how many percent a figure of the month shown differs from that of the month compared with. */
export const selectVariation =
  (figureOf: (month: MonthlyRevenueSummary) => RevenueFigure) => (state: RootState) => {
    const amountOf = (date: string) => {
      const found = selectMonthlyRevenueSummary(state).find(({ month }) => month === date)
      return found ? figureOf(found).currentMonth : 0
    }
    return calculatePercentageVariation(
      amountOf(selectCurrentMonth(state)),
      amountOf(selectComparingMonth(state)),
    )
  }
