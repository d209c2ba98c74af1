import { findVacationRanges } from './vacationRanges'

// In March 2025 the 6th is a Thursday.
test.each([
  ['a weekend in between', ['06', '07', '10'], ['06-10: 3']],
  ['a weekend that was asked for too', ['07', '08', '09', '10'], ['07-10: 4']],
  ['an approved day before one that is not', ['07+', '10'], ['07-07+: 1', '10-10: 1']],
  ['a Saturday and a Monday', ['08', '10'], ['08-08: 1', '10-10: 1']],
  ['a Thursday and a Monday', ['06', '10'], ['06-06: 1', '10-10: 1']],
  ['a day that stands there twice', ['06', '06'], ['06-06: 1', '06-06: 1']],
  ['nothing', [], []],
])('%s', (_, days, expected) => {
  const ranges = findVacationRanges(
    days.map((day, id) => ({
      id,
      date: `2025-03-${day.slice(0, 2)}`,
      isApproved: day.endsWith('+') || undefined,
    })),
  )
  const texts = ranges.map(
    ({ startDate, endDate, isApproved, vacationDays }) =>
      `${startDate.slice(-2)}-${endDate.slice(-2)}${isApproved ? '+' : ''}: ${vacationDays}`,
  )
  expect(texts).toEqual(expected)
})
