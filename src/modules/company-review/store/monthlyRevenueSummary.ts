import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'

export type RevenueFigure = { currentMonth: number; yearToDate: number }
/** The variation is absent where last year gives nothing to compare with. */
export type RevenueTotal = RevenueFigure & { yearToDatePercentageVariation?: number }

export type MonthlyRevenueSummary = {
  /** The month's first day. */
  month: string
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

/** Zeroed months, oldest first; the current, unfinished month is not among them. */
export function createMontlyAndYearToDateRevenueSummary(length = 24): MonthlyRevenueSummary[] {
  const today = new Date()
  return Array.from({ length }, (_, index) => {
    const month = dayjs(new Date(today.getFullYear(), today.getMonth() - length + index, 1))
    return {
      month: month.format(SERVER_FORMAT),
      monthShortFormat: month.format('MMM'),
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
    }
  })
}
