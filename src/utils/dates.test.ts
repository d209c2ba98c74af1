/*
 * Checks the date helpers against a clock that stands at 14:07:09 on 5 March 2024, so that "today"
 * and "3 hours ago" have fixed answers. The cases sit at the edges: midnight, the turn of the
 * year, a change of clocks, reversed ranges.
 */
import {
  calendarDay,
  daysOfWeek,
  enumerateDaysBetweenDates,
  getDurationAsHours,
  isDateToday,
  isDateYesterday,
  mondayOfWeek,
  SERVER_FORMAT,
  setGlobalLocale,
  timeSince,
} from './dates'
import dayjs from './dayjs'

beforeEach(() => {
  // Months count from 0, so 2 is March. The parts are local time, which keeps the day the same in
  // any zone.
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 14, 7, 9) })
  // The language is shared by the whole date library and one test switches it, so it is set anew
  // each time.
  setGlobalLocale('no')
})
afterEach(() => {
  jest.useRealTimers()
})

test('every week key leads back to its Monday', () => {
  // Days whose ISO year may differ from the calendar's: 30 December 2024 has the key "2025-01",
  // and 3 January 2021 has "2020-53".
  for (const day of ['2024-12-30', '2021-01-03', '2027-01-01', '2026-12-31', '2025-06-15']) {
    const monday = mondayOfWeek(dayjs(day).format('GGGG-WW'))
    expect(monday.format(SERVER_FORMAT)).toBe(dayjs(day).startOf('isoWeek').format(SERVER_FORMAT))
  }
})

test('calls near days by name and all others by date', () => {
  // Only 15 hours ago, yet yesterday: the calendar day decides.
  expect(calendarDay('2024-03-04T23:00:00', 'no')).toBe('I går')
  expect(calendarDay('2024-03-05T00:00:00', 'no')).toBe('I dag')
  expect(calendarDay('2024-03-06', 'en')).toBe('Tomorrow')
  // The argument chooses only words such as "Tomorrow"; the month's name follows the global
  // language.
  setGlobalLocale('en')
  expect(calendarDay('2024-03-07', 'en')).toBe('07. Mar 2024')
})

test('lists days by the calendar, not by the clock', () => {
  // Two minutes apart, but noon to noon is one day, so two days are listed.
  expect(enumerateDaysBetweenDates('2024-03-04T23:59', '2024-03-05T00:01', 'D. MMMM')).toEqual([
    '4. mars',
    '5. mars',
  ])
  // One day backwards gives -1 + 1 = 0 entries.
  expect(enumerateDaysBetweenDates('2024-03-05', '2024-03-04', SERVER_FORMAT)).toEqual([])
  // The clocks change on 31 March.
  expect(enumerateDaysBetweenDates('2024-03-30', '2024-04-01', 'D')).toEqual(['30', '31', '1'])
  expect(daysOfWeek('2024-12-30').at(-1)).toBe('2025-01-05')
})

test('measures hours backwards too', () => {
  expect(getDurationAsHours('2024-03-05 10:00', '2024-03-05 11:30')).toBe(1.5)
  expect(getDurationAsHours('2024-03-05 10:00', '2024-03-05 09:30')).toBe(-0.5)
})

test('reads a day in whichever form it comes', () => {
  const forms = ['DD-MM-YYYY HH:mm:ss', SERVER_FORMAT]
  expect(isDateToday('05-03-2024 14:07:09', forms)).toBe(true)
  expect(isDateToday('2024-03-05', forms)).toBe(true)
  expect(isDateToday('2024-03-04')).toBe(false)
  expect(isDateYesterday('2024-03-04')).toBe(true)
})

test('tells the age of a moment in the asked language, whatever the zone it was written in', () => {
  const moment = dayjs().subtract(3, 'hour').toISOString()
  expect(timeSince(moment, 'no')).toBe('3 timer siden')
  expect(timeSince(moment, 'en')).toBe('3 hours ago')
  // Without a zone the text is local time, while `moment` above is written in UTC; both mean
  // 11:07:09 here.
  expect(timeSince('2024-03-05T11:07:09', 'en')).toBe('3 hours ago')
  // The phone's clock is slow.
  expect(timeSince('2024-03-05T14:11:00', 'en')).toBe(timeSince('2024-03-05T14:07:09', 'en'))
})
