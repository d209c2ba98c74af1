import { createTestStore } from '@/testing/testStore'
import { selectHoursPeriod, weekBefore, weeksOfThisMonth } from './hoursPeriod'

afterEach(() => jest.useRealTimers())

test.each([
  ['28 days from a Monday on', '2027-02-10', '2027-05', 4],
  ['31 days from a Sunday on', '2026-03-10', '2026-09', 6],
  ['a month that begins in the last week of a year', '2027-01-31', '2026-53', 5],
])('%s', (_, day, first, count) => {
  jest.useFakeTimers({ now: new Date(`${day}T12:00:00`) })
  expect(weeksOfThisMonth()).toHaveLength(count)
  expect(weeksOfThisMonth()[0]).toBe(first)
})

test('a week from long ago, which the entry form has brought, leaves no gap behind', () => {
  jest.useFakeTimers({ now: new Date('2026-03-11T12:00:00') })
  const periodOf = (...weeks: string[]) => {
    const read = weeks.map(week => [week, { id: 1, complete: false }])
    const store = createTestStore({ timesheet: { weeks: Object.fromEntries(read) } })
    return selectHoursPeriod(store.getState())
  }
  expect(periodOf('2026-02', '2026-10', '2026-11', '2026-12')).toEqual([
    '2026-10',
    '2026-11',
    '2026-12',
  ])
  expect(weekBefore(periodOf('2026-02', '2026-10', '2026-11'))).toBe('2026-09')
  expect(weekBefore(periodOf('2026-02'))).toBe('2026-11')
})
