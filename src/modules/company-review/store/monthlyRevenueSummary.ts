import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'

export const NUMBER_OF_MONTHS = 24

/** An amount of the month alone, and its sum since January. */
export type RevenueFigure = { currentMonth: number; yearToDate: number }
/** The variation is absent where last year gives nothing to compare with. */
type RevenueTotal = RevenueFigure & { yearToDatePercentageVariation?: number }

export type MonthlyRevenueSummary = {
  /** The month's first day. */
  month: string
  /** Its short name when the list was made. What is drawn follows the language by `formatShortMonth`. */
  monthShortFormat: string
  operatingRevenues: {
    salesRevenue: RevenueFigure
    otherOperatingRevenue: RevenueFigure
    total: RevenueTotal
  }
  operatingExpenses: {
    costOfSales: RevenueFigure
    salaryExpenses: RevenueFigure
    depreciationAndAmortization: RevenueFigure
    otherOperatingExpenses: RevenueFigure
    total: RevenueTotal
  }
  operatingResult: RevenueTotal
}

const figure = (): RevenueFigure => ({ currentMonth: 0, yearToDate: 0 })
const total = (): RevenueTotal => ({ ...figure(), yearToDatePercentageVariation: 0 })

/** Zeroed months, oldest first: from the given one, or up to the last complete one. */
export function createMontlyAndYearToDateRevenueSummary(
  length = NUMBER_OF_MONTHS,
  firstMonth?: string,
): MonthlyRevenueSummary[] {
  const today = new Date()
  const first = firstMonth
    ? dayjs(firstMonth).toDate()
    : new Date(today.getFullYear(), today.getMonth() - length, 1)
  const monthAt = (index: number) => new Date(first.getFullYear(), first.getMonth() + index, 1)
  return Array.from({ length }, (_, index) => ({
    month: dayjs(monthAt(index)).format(SERVER_FORMAT),
    monthShortFormat: dayjs(monthAt(index)).format('MMM'),
    operatingRevenues: {
      salesRevenue: figure(),
      otherOperatingRevenue: figure(),
      total: total(),
    },
    operatingExpenses: {
      costOfSales: figure(),
      salaryExpenses: figure(),
      depreciationAndAmortization: figure(),
      otherOperatingExpenses: figure(),
      total: total(),
    },
    operatingResult: total(),
  }))
}
