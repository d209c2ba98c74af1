import {
  areEntriesOverlapping,
  calcHeight,
  calculateStartHour,
  placeItems,
  processEntriesByStartHour,
} from './entryPlacement'
import type { TimeClock, TimesheetEntry } from './store/records'
import { lengthOfClock } from './timeClocks'

// A window of 400 points.
jest.mock('@/components/theme', () => ({ Base: { spacing: { sm: 12 } } }))
jest.mock('./gridSizes', () => ({
  DAY_VIEW_MAX_WIDTH: 320,
  WEEK_VIEW_MAX_WIDTH: 42,
  GRID_LEFT_SIDE_WIDTH: 80,
  HOUR_HEIGHT_COMPACT: 10,
}))

const DAY = '2025-03-12'
let id = 0

const clock = (start: string, stop?: string, lunchBreakDuration = 0): TimeClock => ({
  id: ++id,
  timeStart: `${DAY}T${start}:00`,
  timeStop: stop && `${DAY}T${stop}:00`,
  lunchBreakDuration,
})

const entry = (hours: number, ...timeClocks: TimeClock[]): TimesheetEntry => ({
  id: ++id,
  date: DAY,
  hours,
  locked: false,
  timeClocks,
  activity: { id: 501, name: 'Montering' },
})

test.each([
  ['a clock', [entry(7.5, clock('08:00', '15:30'))], ['8 +7.5 =7.5']],
  ['clocks that add up to less', [entry(8, clock('08:00', '10:00'))], ['8 +8 =8']],
  ['a lunch break', [entry(3, clock('08:00', '16:00', 0.5))], ['8 +8 =7.5']],
  [
    'plain hours one after another',
    [entry(2), entry(1.5), entry(1)],
    ['8 +2 =2', '10 +1.5 =1.5', '11.5 +1 =1'],
  ],
  ['a clock that still runs', [entry(1, clock('07:45', '08:45'), clock('09:00'))], ['7.75 +1 =1']],
  [
    'clocks before plain hours',
    [entry(1), entry(2, clock('12:00', '14:00'))],
    ['12 +2 =2', '8 +1 =1'],
  ],
])('%s', (_, entries, expected) => {
  const items = processEntriesByStartHour(entries, '08:00')
  expect(items.map(item => `${item.startHour} +${item.hours} =${item.totalHours}`)).toEqual(
    expected,
  )
})

test.each([
  // start, end, the block's upper and lower edge
  [8, 8.25, 80, 85],
  [8, 15.5, 80, 155],
  [22, 25.5, 220, 240],
  [23.9, 24, 235, 240],
  [25, 27, 235, 240],
])('on the grid, work from %s to %s stays within its day', (startHour, endHour, top, end) => {
  const place = calcHeight({ startHour, endHour })
  expect([place.top, place.top + place.height]).toEqual([top, end])
})

test.each([
  ['2026-03-29', 7],
  ['2026-10-25', 9],
])('on %s, when the clocks change, a night ends where the wall says so', (date, hours) => {
  const night = {
    ...clock('00:00'),
    timeStart: `${date}T00:00:00`,
    timeStop: `${date}T08:00:00`,
  }
  const [item] = processEntriesByStartHour([entry(hours, night)])
  expect(item).toMatchObject({ startHour: 0, endHour: 8, hours, totalHours: hours })
})

test('what has no end of its own ends after its hours', () => {
  const [first, second] = [9, 9.5].map(startHour => ({ id: ++id, startHour, hours: 1 }))
  expect(areEntriesOverlapping(first!, second!)).toBe(true)
  expect(calculateStartHour(second)).toBe(10.5)
})

test("a day's work begins at the employee's own time", () => {
  expect(processEntriesByStartHour([entry(1)], '06:30')[0]?.startHour).toBe(6.5)
  expect(processEntriesByStartHour([entry(1)])[0]?.startHour).toBe(8)
})

const place = (spans: [string, string][], isWeek = false) =>
  placeItems(
    processEntriesByStartHour(
      spans.map(([start, stop]) => {
        const one = { ...clock(start), timeStop: `${DAY}T${stop}:00` }
        return entry(lengthOfClock(one), one)
      }),
    ),
    isWeek,
  ).map(({ left, width, hideInfo }) => ({ left, width, hideInfo }))

test('blocks that overlap stand side by side, and those that touch do not', () => {
  const alone = { left: 80, width: 308, hideInfo: false }
  expect(
    place([
      ['09:00', '10:00'],
      ['10:00', '11:00'],
    ]),
  ).toEqual([alone, alone])
  expect(
    place([
      ['09:00', '10:00'],
      ['09:30', '11:00'],
    ]),
  ).toEqual([
    { left: 80, width: 149, hideInfo: true },
    { left: 239, width: 149, hideInfo: true },
  ])
  // Six minutes each: drawn taller than they are.
  expect(
    place([
      ['09:00', '09:06'],
      ['09:10', '09:16'],
    ]).map(({ hideInfo }) => hideInfo),
  ).toEqual([true, true])
  expect(
    place(
      [
        ['09:00', '12:00'],
        ['09:00', '12:00'],
        ['09:00', '12:00'],
      ],
      true,
    ),
  ).toEqual([0, 14, 28].map(left => ({ left, width: 14, hideInfo: true })))
})
