import { call, put, select } from 'typed-redux-saga'
import { withClock } from '../timeClocks'
import { ACTIONS } from './actions'
import type { DateKey, TimesheetEntry } from './records'
import { readTimesheetEntry } from './requests'
import { getStateTimesheetEntries } from './timesheetSelectors'

export function* getEntriesOf(date: DateKey) {
  return (yield* select(getStateTimesheetEntries))[date] as TimesheetEntry[] | undefined
}

/** What was stored comes last, and takes the place of the day's placeholders. */
const withStored = (entries: TimesheetEntry[], entry: TimesheetEntry) => [
  ...entries.filter(({ id }) => id > 0 && id !== entry.id),
  entry,
]

export function* updateStateWithNewEntry(date: DateKey, entry: TimesheetEntry) {
  const entries = (yield* getEntriesOf(date)) ?? []
  yield* put(ACTIONS.updateEntries({ [entry.date]: withStored(entries, entry) }))
}

export function* updateStateWithExistingEntry(date: DateKey, entry: TimesheetEntry) {
  const entries = yield* getEntriesOf(date)
  yield* put(ACTIONS.updateEntries(entries ? { [date]: withStored(entries, entry) } : {}))
}

export function* updateStateWithRemovedTimesheetEntry(date: DateKey, id: number) {
  const entries = yield* getEntriesOf(date)
  yield* put(
    ACTIONS.updateEntries(entries ? { [date]: entries.filter(entry => entry.id !== id) } : {}),
  )
}

/**
 * The entry as the service has it after one of its clocks changed. When it can't be read, as it must
 * be: the change itself has succeeded, and a second try would make it twice.
 */
export function* readChangedEntry<Expected extends TimesheetEntry | undefined>(
  id: number,
  expected: Expected,
) {
  try {
    return yield* call(readTimesheetEntry, id)
  } catch {
    return expected
  }
}

export function* updateStateWithRemovedTimeClock(date: DateKey, entryId: number, clockId: number) {
  const entry = (yield* getEntriesOf(date))?.find(({ id }) => id === entryId)
  if (entry?.timeClocks.every(({ id }) => id === clockId)) {
    yield* updateStateWithRemovedTimesheetEntry(date, entryId)
    return
  }
  const changed = yield* readChangedEntry(entryId, entry && withClock(entry, clockId))
  if (changed) yield* updateStateWithExistingEntry(date, changed)
  else yield* put(ACTIONS.updateEntries({}))
}
