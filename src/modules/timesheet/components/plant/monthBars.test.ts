import { monthBars } from './monthBars'

test('the last four months that can tell have a bar', () => {
  const months = {
    '2025-01': [1, 10],
    '2025-02': [6, 8],
    '2025-03': [9, 8],
    '2025-04': [0, 0],
    '2024-12': [8, 8],
    '2024-11': [4, 8],
    '2024-10': [2, 8],
  }
  const scores = Object.fromEntries(
    Object.entries(months).map(([month, [score = 0]]) => [month, { score }]),
  )
  const days = Object.fromEntries(
    Object.entries(months).map(([month, [, numberOfDaysLogged = 0]]) => [
      month,
      { numberOfDaysLogged },
    ]),
  )
  expect(monthBars(scores, days).map(({ month, value }) => `${month} ${value}`)).toEqual([
    '2024-11 50',
    '2024-12 100',
    '2025-01 10',
    '2025-02 75',
  ])
})
