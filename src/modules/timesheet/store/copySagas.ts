import { call, put, select } from 'typed-redux-saga'
import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { today } from '@/utils/dates'
import { daysAfter, weekKey } from '../dateKeys'
import { clockTimeOf, HOURS_BEFORE_FIRST_CLOCK, isStopped, isSumOfClocks } from '../timeClocks'
import { ACTIONS } from './actions'
import {
  createEntry,
  END_OF_DAY,
  getTimesheetEntryId,
  postEntry,
  reportLoggedHours,
  saveNewItem,
} from './entrySagas'
import { getEntriesOf } from './entryUpdates'
import type { DateKey, ShownEntry, TimesheetEntry, TimesheetEntryDraft } from './records'
import * as requests from './requests'
import { allOrNothing, type Undo } from './saveSteps'
import { selectIsWeekRead, selectKnownIds } from './timesheetSelectors'
import { readWeekAgain, readWeekIfMissing } from './weekSagas'

/**
 * What a day held before an entry was copied to it, until that has succeeded: some of it may have arrived
 * by the time that its user presses again.
 */
const heldBefore = new Map<string, number[] | undefined>()
const tryOf = ({ id }: ShownEntry, date: DateKey) => `${id} ${date}`
const endTries = (entry: ShownEntry, dates: DateKey[]) =>
  dates.forEach(date => heldBefore.delete(tryOf(entry, date)))

export function* createEntryToCopy(entry: ShownEntry, date: DateKey) {
  const { project, activity, hours, comment, lunchBreakDuration = 0, timeStart, timeStop } = entry
  const copy: TimesheetEntryDraft = {
    project,
    activity,
    date,
    hours,
    comment,
    lunchBreakDuration,
    isTimeClock: false,
    isCommentDirty: false,
    isOverNightHours: false,
    timeStart: '',
    timeStop: '',
  }
  const thisTry = tryOf(entry, date)
  copy.known = heldBefore.get(thisTry) ?? (yield* select(selectKnownIds(copy)))
  heldBefore.set(thisTry, copy.known)
  if (!timeStart || !timeStop) return copy
  return {
    ...copy,
    isTimeClock: true,
    timeStart: clockTimeOf(timeStart),
    // A clock until midnight keeps its last minute.
    timeStop: timeStop.includes(END_OF_DAY) ? END_OF_DAY : clockTimeOf(timeStop),
    timesheetEntryId: yield* getTimesheetEntryId(copy),
  }
}

/** Plain hours are always added, but for what an earlier try has left. */
export function* checkIfEntryExists(copy: TimesheetEntryDraft) {
  const { date, isTimeClock, timesheetEntryId, timeStart, known } = copy
  const entries = (yield* getEntriesOf(date)) ?? []
  if (!isTimeClock) return known !== undefined && !!requests.findPosted(entries, copy, known)
  const joined = timesheetEntryId && entries.find(({ id }) => id === timesheetEntryId)
  if (!joined) return false
  // What a lost answer has left of a copy still waits for its clock.
  if (!joined.timeClocks.length) return joined.hours !== HOURS_BEFORE_FIRST_CLOCK
  return joined.timeClocks.some(clock => clockTimeOf(clock.timeStart) === timeStart)
}

export function* copyEntry({ payload }: ReturnType<typeof ACTIONS.copyEntry>) {
  const { entry, date } = payload
  if (yield* readWeekIfMissing(date)) {
    const copy = yield* createEntryToCopy(entry, date)
    if (!(yield* checkIfEntryExists(copy))) {
      const succeeded = yield* createEntry(copy, true)
      if (succeeded) endTries(entry, [date])
      return succeeded
    }
    // Whoever has been told and copies it once more wants it twice.
    endTries(entry, [date])
    yield* call(showAlert, TEXT.INFO, TEXT.ERROR_ENTRY_EXISTS)
  }
  yield* put(ACTIONS.copyEntryFailed())
  return false
}

/** Saves one of several copies; the week is read when all are there. */
export const createEntryInList = (copy: TimesheetEntryDraft) =>
  allOrNothing(copy.date, undo => saveNewItem(copy, undo, true))

export function* copyEntryToRestOfWeek({
  payload: { entry, dates },
}: ReturnType<typeof ACTIONS.copyEntryToRestOfWeek>) {
  const [firstDate] = dates
  if (!firstDate) {
    yield* call(showAlert, TEXT.INFO, TEXT.ERROR_END_OF_WEEK)
    return false
  }
  if (!(yield* readWeekIfMissing(firstDate))) {
    yield* put(ACTIONS.copyEntryFailed())
    return false
  }

  const existing: DateKey[] = []
  const copied: DateKey[] = []
  for (const date of dates) {
    // Whoever leaves the timesheet meanwhile empties the state.
    if (!(yield* readWeekIfMissing(date))) continue
    const copy = yield* createEntryToCopy(entry, date)
    if (yield* checkIfEntryExists(copy)) existing.push(date)
    else if (yield* createEntryInList(copy)) copied.push(date)
  }
  if (existing.length === dates.length) {
    endTries(entry, dates)
    yield* call(showAlert, TEXT.INFO, TEXT.ERROR_NO_DATES_WITHOUT_EXISTING_ENTRY)
    yield* put(ACTIONS.copyEntryFailed())
  } else {
    yield* readWeekAgain(firstDate)
  }
  if ([...existing, ...copied].includes(today())) yield* reportLoggedHours(today())
  yield* put(ACTIONS.copyLastWeekDone())
  const succeeded = copied.length > 0 && copied.length + existing.length === dates.length
  // Whoever can't see the copies yet may well make them once more.
  if (succeeded && (yield* select(selectIsWeekRead(weekKey(firstDate))))) endTries(entry, dates)
  return succeeded
}

function* copyAWeekLater(entry: TimesheetEntry, made: number[], undo: Undo) {
  const timeClocks = isSumOfClocks(entry) ? entry.timeClocks.filter(isStopped) : []
  const copy = yield* postEntry(
    {
      ...entry,
      date: daysAfter(entry.date, 7),
      hours: timeClocks.length ? HOURS_BEFORE_FIRST_CLOCK : entry.hours,
    },
    undo,
    made,
  )
  made.push(copy.id)
  for (const clock of timeClocks) yield* call(requests.postTimeClockAWeekLater, copy.id, clock)
}

export function* copyLastWeek({ payload: { entries } }: ReturnType<typeof ACTIONS.copyLastWeek>) {
  const copied: DateKey[] = []
  const made: number[] = []
  for (const entry of entries) {
    const date = daysAfter(entry.date, 7)
    if (!(yield* allOrNothing(date, undo => copyAWeekLater(entry, made, undo)))) break
    copied.push(date)
  }
  // Also after a failure: what is there already must show, so that it isn't copied once more.
  if (entries[0]) yield* readWeekAgain(daysAfter(entries[0].date, 7))
  if (copied.includes(today())) yield* reportLoggedHours(today())
  yield* put(ACTIONS.copyLastWeekDone())
  return copied.length === entries.length
}
