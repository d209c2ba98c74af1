import { convertStringToNumber } from '@/utils/numbers'
import {
  createMontlyAndYearToDateRevenueSummary,
  type MonthlyRevenueSummary,
  NUMBER_OF_MONTHS,
  type RevenueFigure,
} from './monthlyRevenueSummary'
import type { ReportRenderResult } from './requests'

type AccountRange = { ACCOUNT_NUMBER_FROM: number; ACCOUNT_NUMBER_TO: number }

/**
 * The groups of the ledger's accounts; the last number of each belongs to the next. Operating revenues and
 * operating expenses span those that follow them, for who asks only for the side of an account.
 */
export const ACCOUNT_TYPES = {
  OPERATING_REVENUES: { ACCOUNT_NUMBER_FROM: 3000, ACCOUNT_NUMBER_TO: 4000 },
  SALES_REVENUE: { ACCOUNT_NUMBER_FROM: 3000, ACCOUNT_NUMBER_TO: 3300 },
  OTHER_OPERATING_REVENUES: { ACCOUNT_NUMBER_FROM: 3300, ACCOUNT_NUMBER_TO: 4000 },
  OPERATING_EXPENSES: { ACCOUNT_NUMBER_FROM: 4000, ACCOUNT_NUMBER_TO: 8000 },
  COST_OF_SALES: { ACCOUNT_NUMBER_FROM: 4000, ACCOUNT_NUMBER_TO: 5000 },
  SALARY_EXPENSES: { ACCOUNT_NUMBER_FROM: 5000, ACCOUNT_NUMBER_TO: 6000 },
  DEPRECIATION_AND_AMORTIZATION: { ACCOUNT_NUMBER_FROM: 6000, ACCOUNT_NUMBER_TO: 6100 },
  OTHER_OPERATING_EXPENSES: { ACCOUNT_NUMBER_FROM: 6100, ACCOUNT_NUMBER_TO: 8000 },
} satisfies Record<string, AccountRange>

export type AccountBalanceChange = { account: { number: number }; balanceChange: number }

/** Companies number their accounts with one to five digits or more; the first four tell the group. */
export function formatAccountNumber(accountNumber: number): number {
  if (accountNumber < 10) return accountNumber * 1000
  if (accountNumber < 100) return accountNumber * 100
  if (accountNumber < 1000) return accountNumber * 10
  return accountNumber < 10_000 ? accountNumber : Number(String(accountNumber).slice(0, 4))
}

/** Adds what an account has changed in a month to the figures of its group. */
export function updateMonthlyRevenueBasedOnAccountType(
  month: MonthlyRevenueSummary,
  { account, balanceChange }: AccountBalanceChange,
): MonthlyRevenueSummary {
  if (!balanceChange) return month
  const accountNumber = formatAccountNumber(account.number)
  const isOf = ({ ACCOUNT_NUMBER_FROM, ACCOUNT_NUMBER_TO }: AccountRange) =>
    accountNumber >= ACCOUNT_NUMBER_FROM && accountNumber < ACCOUNT_NUMBER_TO

  const { operatingRevenues, operatingExpenses, operatingResult } = month
  // The ledger writes an income below zero.
  const earn = (figure: RevenueFigure) => {
    for (const earned of [figure, operatingRevenues.total, operatingResult])
      earned.currentMonth -= balanceChange
  }
  const spend = (figure: RevenueFigure) => {
    figure.currentMonth += balanceChange
    operatingExpenses.total.currentMonth += balanceChange
    operatingResult.currentMonth -= balanceChange
  }

  if (isOf(ACCOUNT_TYPES.SALES_REVENUE)) earn(operatingRevenues.salesRevenue)
  else if (isOf(ACCOUNT_TYPES.OTHER_OPERATING_REVENUES))
    earn(operatingRevenues.otherOperatingRevenue)
  else if (isOf(ACCOUNT_TYPES.COST_OF_SALES)) spend(operatingExpenses.costOfSales)
  else if (isOf(ACCOUNT_TYPES.SALARY_EXPENSES)) spend(operatingExpenses.salaryExpenses)
  else if (isOf(ACCOUNT_TYPES.DEPRECIATION_AND_AMORTIZATION))
    spend(operatingExpenses.depreciationAndAmortization)
  else if (isOf(ACCOUNT_TYPES.OTHER_OPERATING_EXPENSES))
    spend(operatingExpenses.otherOperatingExpenses)
  return month
}

const figuresOf = (month: MonthlyRevenueSummary): RevenueFigure[] => [
  ...Object.values(month.operatingRevenues),
  ...Object.values(month.operatingExpenses),
  month.operatingResult,
]

/** Sums each figure up from January, or from the list's first month. */
export function computeYearToDateRevenue(months: MonthlyRevenueSummary[]): void {
  months.forEach((month, index) => {
    const previous = months[index - 1]
    const sumsBefore = previous && !month.month.endsWith('-01-01') ? figuresOf(previous) : []
    figuresOf(month).forEach((figure, at) => {
      figure.yearToDate = (sumsBefore[at]?.yearToDate ?? 0) + figure.currentMonth
    })
  })
}

/** The change in percent; nothing where there is next to nothing to compare with. */
export function calculatePercentageVariation(
  current?: number,
  previous?: number,
): number | undefined {
  if (!previous || Math.abs(previous) < 1) return undefined
  if (!current) return -100
  return ((current - previous) / Math.abs(previous)) * 100
}

/** Sets the sums of the list's last year against those of the same months of the year before. */
export function calculatePercentagesComparedToLastYearSameMonth(
  months: MonthlyRevenueSummary[],
): void {
  const yearOf = ({ month }: MonthlyRevenueSummary) => month.slice(0, 4)
  const lastYear = months.slice(-1).map(yearOf)[0]
  months.forEach((month, index) => {
    if (yearOf(month) !== lastYear) return
    const before = months[index - 12]
    const { operatingRevenues, operatingExpenses, operatingResult } = month
    operatingRevenues.total.yearToDatePercentageVariation = calculatePercentageVariation(
      operatingRevenues.total.yearToDate,
      before?.operatingRevenues.total.yearToDate,
    )
    operatingExpenses.total.yearToDatePercentageVariation = calculatePercentageVariation(
      operatingExpenses.total.yearToDate,
      before?.operatingExpenses.total.yearToDate,
    )
    operatingResult.yearToDatePercentageVariation = calculatePercentageVariation(
      operatingResult.yearToDate,
      before?.operatingResult.yearToDate,
    )
  })
}

/**
 * Each row of the report is an account: its number, its name, and what it changed by in each month.
 * The months are told by the date that the report begins with: the present one may have ended while
 * the report was on its way.
 */
export function computeRevenueSummaryFromAccounts(
  report?: ReportRenderResult,
  startDate?: string,
): MonthlyRevenueSummary[] {
  const months = createMontlyAndYearToDateRevenueSummary(NUMBER_OF_MONTHS, startDate)
  for (const [account, , ...changes] of report?.result?.tableContent ?? []) {
    const number = convertStringToNumber(account?.formatted)
    months.forEach((month, index) => {
      const change = changes[index]?.value
      if (change?.type !== 'NUMBER') return
      updateMonthlyRevenueBasedOnAccountType(month, {
        account: { number },
        balanceChange: Number(change.value),
      })
    })
  }
  computeYearToDateRevenue(months)
  calculatePercentagesComparedToLastYearSameMonth(months)
  return months
}
