import { createWeekDays, monthKey, weekKey } from './dateKeys'
import { getEntryComment, getSuggestedActivity } from './pairs'
import * as formats from './timeFormats'

test.each([
  [formats.formatTimeToHours(7, 30), 7.5],
  [formats.formatTimeToHours(1, 20), 1.33],
  [formats.formatTimeToHours(7, 75), 8.25],
  [formats.formatMinuteStringToHours('20'), 0.33],
  [formats.formatMinuteStringToHours('half'), 0],
  [formats.formatMinuteStringToHours('-30'), 0],
  [formats.formatHoursToMinuteString(0.33), '20'],
  [formats.formatHoursToMinuteString(0.1), '06'],
  [formats.formatHoursToTime(0.99), '00:59'],
  [formats.formatHoursToTime(12.1), '12:06'],
  [formats.formatHoursToTimeWithSymbol(1.05, 'en'), '1h 03m'],
  [formats.formatHoursToTimeWithSymbol(8, 'no'), '8t'],
  [formats.formatHoursToTimeWithSymbol(0.7 + 0.1 + 0.2, 'no'), '1t'],
  [formats.formatSecondsToTimer(100 * 3600 + 65), '100:01:05'],
  [formats.formatSecondsToTimeWithSymbol(59.9, 'no'), '59s'],
  [formats.formatSecondsToTimeWithSymbol(61, 'no'), '1m 1s'],
  [formats.formatSecondsToTimeWithSymbol(3600, 'no'), '1t 0m'],
  [formats.hoursAsLocalizedString(7.5, 'no'), '7,5 t'],
  [formats.hoursAsLocalizedString(8, 'en', true), '8 hours'],
])('%s is %s', (written, expected) => {
  expect(written).toBe(expected)
})

test('weeks belong to their ISO year, months to the calendar', () => {
  expect([weekKey('2024-12-30'), monthKey('2024-12-30')]).toEqual(['2025-01', '2024-12'])
  expect([weekKey('2027-01-01'), monthKey('2027-01-01')]).toEqual(['2026-53', '2027-01'])
  expect(createWeekDays('2026-53')).toEqual([
    '2026-12-28',
    '2026-12-29',
    '2026-12-30',
    '2026-12-31',
    '2027-01-01',
    '2027-01-02',
    '2027-01-03',
  ])
})

test('a form begins with the activity that is still missing on the day', () => {
  const [first, second] = [
    { id: 1, name: 'A' },
    { id: 2, name: 'B' },
  ]
  const suggest = (logged: (typeof first)[], isGrid = false, recent = { 0: [first, second] }) =>
    getSuggestedActivity(
      undefined,
      [first, second],
      { id: 2 },
      recent,
      logged.map(activity => ({ activity })),
      isGrid,
    )
  expect(suggest([first])).toBe(second)
  expect(suggest([first, second])).toBeUndefined()
  expect(suggest([first], true)).toBe(first)
  expect(suggest([first], false, { 0: [] })).toBe(second)
})

test('without a project, the comment of the activity on any project serves', () => {
  const entries = [{ project: { id: 5 }, activity: { id: 1 }, comment: 'Roof' }]
  expect(getEntryComment({ id: 0 }, { id: 1 }, entries)).toBe('Roof')
  expect(getEntryComment({ id: 6 }, { id: 1 }, entries)).toBe('')
})
