import { suggestEntries } from './entrySuggestions'
import type { ByDate, RunningStopWatch, TimesheetEntry } from './store/records'

const TODAY = '2025-03-12'

type Given = { activity: number; project?: number; comment?: string; hasClock?: boolean }

const entry = (date: string, { activity, project, comment, hasClock }: Given) =>
  ({
    id: 1,
    date,
    activity: { id: activity, name: `A${activity}` },
    project: project && { id: project, displayName: `P${project}` },
    comment,
    timeClocks: hasClock ? [{ id: 1, timeStart: '' }] : [],
  }) as TimesheetEntry

/** The same work on several days of March. */
const days = (dates: number[], given: Given): ByDate<TimesheetEntry> =>
  Object.fromEntries(
    dates.map(day => {
      const date = `2025-03-${String(day).padStart(2, '0')}`
      return [date, [entry(date, given)]]
    }),
  )

const merged = (...parts: ByDate<TimesheetEntry>[]) => {
  const all: ByDate<TimesheetEntry> = {}
  for (const part of parts)
    for (const [date, entries] of Object.entries(part)) (all[date] ??= []).push(...entries)
  return all
}

const suggest = (
  entries: ByDate<TimesheetEntry>,
  isGrid = false,
  running: RunningStopWatch | null = null,
) =>
  suggestEntries(entries, TODAY, TODAY, running, isGrid).map(({ activity, comment }) =>
    [activity.id, comment].filter(Boolean).join(' '),
  )

test('the most frequent work of the last 13 days comes first, three at most', () => {
  const entries = merged(
    days([3, 4], { activity: 1 }),
    days([3, 4, 5], { activity: 2 }),
    days([3], { activity: 3 }),
    days([5, 6], { activity: 4, project: 7 }),
    days([10, 11], { activity: 5 }),
  )
  expect(suggest(entries)).toEqual(['2', '1', '4'])
})

test('today, the future and the day two weeks back do not count', () => {
  const late = { '2025-02-26': [entry('2025-02-26', { activity: 1 })] }
  expect(suggest(merged(late, days([3], { activity: 1 })))).toEqual([])
  expect(suggest(days([12, 13, 14], { activity: 1 }))).toEqual([])
  const first = { '2025-02-27': [entry('2025-02-27', { activity: 1 })] }
  expect(suggest(merged(first, days([3], { activity: 1 })))).toEqual(['1'])
})

test('work that the day has already is not suggested, but on the grid clocks may go on', () => {
  const usual = days([10, 11], { activity: 1, project: 7 })
  const logged = days([12], { activity: 1, project: 7, comment: 'Roof', hasClock: true })
  expect(suggest(merged(usual, logged))).toEqual([])
  expect(suggest(merged(usual, logged), true)).toEqual(['1 Roof'])
  expect(suggest(merged(usual, days([12], { activity: 1 })))).toEqual([])
  expect(suggest(merged(usual, days([12], { activity: 1, project: 8 })))).toEqual(['1'])
})

test('work that is being clocked on the day is not suggested', () => {
  const running = { id: 1, timeStart: '', activity: { id: 1, name: 'A1' }, date: TODAY }
  const usual = days([10, 11], { activity: 1, project: 7 })
  expect(suggest(usual, false, running)).toEqual([])
  expect(suggest(usual, false, { ...running, date: '2025-03-11' })).toEqual(['1'])
})
