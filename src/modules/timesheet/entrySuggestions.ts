import { daysAfter } from './dateKeys'
import { isSamePair } from './pairs'
import type {
  ByDate,
  DateKey,
  RunningStopWatch,
  TimesheetActivity,
  TimesheetEntry,
  TimesheetProject,
} from './store/records'

/** A new entry that the employee may want to log once more. */
export type EntrySuggestion = {
  id: 0
  project?: TimesheetProject
  activity: TimesheetActivity
  date: DateKey
  comment?: string
}

const MOST = 3

/** An entry without a project stands for its activity on any project. */
const coversPairOf =
  ({ project, activity }: TimesheetEntry) =>
  (logged: TimesheetEntry) =>
    logged.activity.id === activity.id &&
    (!logged.project || !project || logged.project.id === project.id)

/** What was logged at least twice in the last 13 days and is missing on this one. */
export function suggestEntries(
  entries: ByDate<TimesheetEntry>,
  date: DateKey,
  today: DateKey,
  runningStopWatch: RunningStopWatch | null,
  isUsingTimeGrid: boolean,
): EntrySuggestion[] {
  const twoWeeksAgo = daysAfter(today, -14)
  const ofDay = entries[date] ?? []
  // On the grid, work with clocks may well go on later the same day.
  const logged = isUsingTimeGrid ? ofDay.filter(({ timeClocks }) => !timeClocks.length) : ofDay
  const running = runningStopWatch?.date === date ? runningStopWatch.activity.id : undefined

  const counts = new Map<string, { suggestion: EntrySuggestion; count: number }>()
  for (const [day, ofThatDay] of Object.entries(entries)) {
    if (day <= twoWeeksAgo || day >= today) continue
    for (const entry of ofThatDay) {
      const { id, project, activity } = entry
      if (id < 1 || activity.id === running || logged.some(coversPairOf(entry))) continue
      const comment = ofDay.find(other => isSamePair(other, entry))?.comment
      const suggestion: EntrySuggestion = { id: 0, project, activity, date, comment }
      const key = JSON.stringify(suggestion)
      counts.set(key, { suggestion, count: (counts.get(key)?.count ?? 0) + 1 })
    }
  }
  return [...counts.values()]
    .filter(({ count }) => count > 1)
    .sort((first, second) => second.count - first.count)
    .slice(0, MOST)
    .map(({ suggestion }) => suggestion)
}
