import { calculateDueDate } from './orders'

test.each([
  ['2024-12-20', 'DAYS', 14, '2025-01-03'],
  ['2024-12-20', 'DAYS', 0, '2024-12-20'],
  ['2024-01-31', 'MONTHS', 1, '2024-02-29'],
  ['2024-04-25', 'RECURRING_DAY_OF_MONTH', 20, '2024-04-20'],
  ['2024-04-10', 'RECURRING_DAY_OF_MONTH', 31, '2024-05-01'],
  ['2024-04-10', undefined, 5, '2024-04-10'],
  ['', 'DAYS', 14, ''],
] as const)('an order of %s due by "%s" %s is due on %s', (date, type, count, due) => {
  expect(calculateDueDate(date, type, count)).toBe(due)
})
