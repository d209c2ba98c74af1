import { createMontlyAndYearToDateRevenueSummary } from './monthlyRevenueSummary'
import {
  calculatePercentageVariation,
  computeRevenueSummaryFromAccounts,
  computeYearToDateRevenue,
} from './revenueFolding'

const FIRST_MONTH = '2024-11-01'

type Change = number | string

/** A row of the report; what is no number stands there as a text. */
const row = (account: string, ...changes: Change[]) => [
  { formatted: account },
  { formatted: 'Name' },
  ...changes.map(value => ({
    value: { type: typeof value === 'number' ? 'NUMBER' : 'TEXT', value },
  })),
]

const fold = (...tableContent: ReturnType<typeof row>[]) =>
  computeRevenueSummaryFromAccounts({ result: { tableContent } }, FIRST_MONTH)

test.each([
  ['3000', 'salesRevenue'],
  ['3299', 'salesRevenue'],
  ['30001', 'salesRevenue'],
  ['30', 'salesRevenue'],
  ['3300', 'otherOperatingRevenue'],
  ['3 999', 'otherOperatingRevenue'],
  ['4000', 'costOfSales'],
  ['5999', 'salaryExpenses'],
  ['6000', 'depreciationAndAmortization'],
  ['6099', 'depreciationAndAmortization'],
  ['6100', 'otherOperatingExpenses'],
  ['65', 'otherOperatingExpenses'],
  ['7', 'otherOperatingExpenses'],
  ['7999', 'otherOperatingExpenses'],
  ['2999', undefined],
  ['8000', undefined],
  ['12345', undefined],
  ['Sum', undefined],
])('account %s counts as %s', (account, group) => {
  const [month] = fold(row(account, -1000))
  const { operatingRevenues, operatingExpenses, operatingResult } = month!
  const changed = Object.entries({ ...operatingRevenues, ...operatingExpenses })
    .filter(([name, { currentMonth }]) => name !== 'total' && currentMonth !== 0)
    .map(([name]) => name)
  expect(changed).toEqual(group ? [group] : [])
  expect(operatingResult.currentMonth).toBe(group ? 1000 : 0)
})

test('the result of a month is what it earned less what it cost', () => {
  const months = fold(row('3000', -1000, 'n/a', 0), row('3900', -50), row('4000', 300.5, 200))
  expect(months[0]).toMatchObject({
    month: '2024-11-01',
    operatingRevenues: {
      salesRevenue: { currentMonth: 1000 },
      otherOperatingRevenue: { currentMonth: 50 },
      total: { currentMonth: 1050 },
    },
    operatingExpenses: { costOfSales: { currentMonth: 300.5 }, total: { currentMonth: 300.5 } },
    operatingResult: { currentMonth: 749.5 },
  })
  expect(months[1]!.operatingResult.currentMonth).toBe(-200)
  expect(months[23]!.month).toBe('2026-10-01')
})

test('sums begin anew in January', () => {
  const months = createMontlyAndYearToDateRevenueSummary(4, FIRST_MONTH)
  months.forEach(({ operatingExpenses }, index) => {
    operatingExpenses.salaryExpenses.currentMonth = index + 1
  })
  computeYearToDateRevenue(months)
  expect(months.map(month => month.operatingExpenses.salaryExpenses.yearToDate)).toEqual([
    1, 3, 3, 7,
  ])
})

test("the last year's sums are set against those of the year before", () => {
  const earned = Array.from({ length: 24 }, (_, index) => (index < 12 ? -100 : -110))
  const months = fold(row('3000', ...earned), row('4000', ...earned.map(() => 0), 5))
  // January and February 2025 earned 200, those of 2026 220.
  const february = months[15]!
  expect(february.month).toBe('2026-02-01')
  expect(february.operatingRevenues.total.yearToDatePercentageVariation).toBeCloseTo(10)
  expect(february.operatingExpenses.total.yearToDatePercentageVariation).toBeUndefined()
  expect(months[3]!.operatingRevenues.total.yearToDatePercentageVariation).toBe(0)
})

test.each([
  [110, 100, 10],
  [90, -100, 190],
  [0, 100, -100],
  [0, -100, -100],
  [5, 1, 400],
  [100, 100, 0],
  [50, 0.5, undefined],
  [50, -0.99, undefined],
  [50, 0, undefined],
  [50, undefined, undefined],
])('%p after %p is a change of %p percent', (current, previous, variation) => {
  expect(calculatePercentageVariation(current, previous)).toBe(variation)
})

test('a report without a table leaves the months at zero', () => {
  const months = computeRevenueSummaryFromAccounts({ result: {} }, FIRST_MONTH)
  expect(months).toHaveLength(24)
  expect(months[23]!.operatingResult).toEqual({ currentMonth: 0, yearToDate: 0 })
})
