import { call, put, select } from 'typed-redux-saga'
import { isGone } from '@/api/failures'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { selectIsNetworkOut, toastActions } from '@/store/toastSlice'
import { today } from '@/utils/dates'
import { daysAfter, weekKey } from '../dateKeys'
import { getProjectAndActivityColorId, isSamePair, joinComments } from '../pairs'
import {
  findEntryToJoin,
  HOURS_BEFORE_FIRST_CLOCK,
  hoursBesideClocks,
  isSameSpan,
  isSumOfClocks,
  withClock,
} from '../timeClocks'
import { roundToTwoDecimals } from '../timeFormats'
import { ACTIONS } from './actions'
import {
  getEntriesOf,
  readChangedEntry,
  updateStateWithExistingEntry,
  updateStateWithNewEntry,
  updateStateWithRemovedTimeClock,
  updateStateWithRemovedTimesheetEntry,
} from './entryUpdates'
import { requestUpdatePlantScore } from './plantActions'
import type { DateKey, TimeClock, TimesheetEntry, TimesheetEntryDraft, UnheardTry } from './records'
import * as requests from './requests'
import { allOrNothing, type Undo } from './saveSteps'
import { selectIsEntryHeld, selectIsWeekRead } from './timesheetSelectors'
import { readWeekIfMissing, requestWeeks } from './weekSagas'

/** The stop of a clock that runs until midnight. */
export const END_OF_DAY = '23:59:59'

/** The plant grows, and the reminder keeps quiet, on days whose hours are logged. */
export function* reportLoggedHours(...dates: DateKey[]) {
  // The plant takes one report at a time; today's is the one that makes it grow.
  const date = dates.find(day => day === today()) ?? dates[0]
  if (!date) return
  yield* put(requestUpdatePlantScore({ date }))
  if (date === today()) yield* put(ACTIONS.setLoggedToday(yield* select(getEmployeeId), true))
}

/** The day's entry that a new clock of this project and activity joins. */
function* getEntryToJoin(item: TimesheetEntryDraft) {
  const entries = yield* getEntriesOf(item.date)
  const isOpen = ({ timeClocks }: TimesheetEntry) => !item.isAlone || !timeClocks.length
  return findEntryToJoin(entries?.filter(isOpen), item)
}

/** The day's entry of this project and activity, also one of plain hours. */
export function* getTimesheetEntryId(
  item: Pick<TimesheetEntryDraft, 'date' | 'project' | 'activity'>,
) {
  const entries = yield* getEntriesOf(item.date)
  return (findEntryToJoin(entries, item) ?? entries?.find(entry => isSamePair(entry, item)))?.id
}

const clockOf = (item: TimesheetEntryDraft, id = 0): TimeClock => ({
  id,
  ...requests.clockTimes(item),
})

export function* postEntry(item: requests.WrittenEntry, undo: Undo, made?: number[]) {
  const entry = yield* call(requests.postTimesheetEntry, item, made)
  undo.unshift(function* () {
    try {
      yield* call(requests.deleteTimesheetEntry, entry.id, entry.date)
      yield* updateStateWithRemovedTimesheetEntry(entry.date, entry.id)
    } catch (error) {
      // It stays, so it is shown: the next try adds to this entry instead of making one more.
      const entries = yield* getEntriesOf(entry.date)
      if (!entries?.some(({ id }) => id === entry.id))
        yield* updateStateWithNewEntry(entry.date, entry)
      throw error
    }
  })
  return entry
}

function* putComment(entry: TimesheetEntry, comment = '', undo: Undo) {
  if (comment === entry.comment) return entry
  yield* call(requests.putEntryComment, entry.id, comment)
  undo.unshift(function* () {
    yield* call(requests.putEntryComment, entry.id, entry.comment)
  })
  return { ...entry, comment }
}

/** Puts a new clock on the day's entry of its project and activity, or on a new entry. */
function* postClock(item: TimesheetEntryDraft, undo: Undo, isCopy: boolean) {
  const joined = yield* getEntryToJoin(item)
  let entry = joined ?? (yield* postEntry({ ...item, hours: HOURS_BEFORE_FIRST_CLOCK }, undo))
  // A copy leaves alone what the day's entry says.
  if (joined && !isCopy) entry = yield* putComment(joined, item.comment, undo)
  const { id } = yield* call(requests.postTimeclock, { ...item, timesheetEntryId: entry.id })
  if (joined) {
    undo.unshift(function* () {
      yield* call(requests.deleteTimeClock, id, item.date)
      yield* updateStateWithExistingEntry(item.date, joined)
    })
  }
  return withClock(entry, id, clockOf(item, id))
}

/** Saves a new item and leaves the state alone; gives the entry as it must be now. */
export function* saveNewItem(item: TimesheetEntryDraft, undo: Undo, isCopy = false) {
  return item.isTimeClock ? yield* postClock(item, undo, isCopy) : yield* postEntry(item, undo)
}

function* addItem(item: TimesheetEntryDraft, undo: Undo, isCopy = false) {
  const saved = yield* saveNewItem(item, undo, isCopy)
  const entry = item.isTimeClock ? yield* readChangedEntry(saved.id, saved) : saved
  yield* updateStateWithNewEntry(item.date, entry)
}

function* changeEntry(item: requests.WrittenEntry & { id?: number }) {
  const entry = yield* call(requests.putTimesheetEntry, item)
  yield* updateStateWithExistingEntry(item.date, entry)
}

function* changeClock(item: TimesheetEntryDraft, undo: Undo) {
  const { id = 0, timesheetEntryId = 0 } = item
  const held = (yield* getEntriesOf(item.date))?.find(entry => entry.id === timesheetEntryId)
  const former = held ?? (yield* call(requests.readTimesheetEntry, timesheetEntryId))
  const formerClock = former.timeClocks.find(other => other.id === id)
  // The form shows a clock that runs until midnight with its minutes only.
  const clock = clockOf(item.timeStop === '23:59' ? { ...item, timeStop: END_OF_DAY } : item, id)

  yield* call(requests.putTimeClock, clock)
  undo.unshift(function* () {
    if (!formerClock) return
    yield* call(requests.putTimeClock, formerClock)
    yield* updateStateWithExistingEntry(item.date, former)
  })

  const entry = item.isCommentDirty ? yield* putComment(former, item.comment, undo) : former
  const expected = withClock(entry, id, clock)
  yield* updateStateWithExistingEntry(
    item.date,
    yield* readChangedEntry(timesheetEntryId, expected),
  )
}

/** The clocks of the item's project and activity, each with the entry that owns it. */
const clocksOfPair = (entries: TimesheetEntry[], item: TimesheetEntryDraft) =>
  entries
    .filter(entry => isSamePair(entry, item))
    .flatMap(entry => entry.timeClocks.map(clock => ({ ...clock, timesheetEntryId: entry.id })))

/** The clock of an earlier try. */
function findClock(entries: TimesheetEntry[], item: TimesheetEntryDraft) {
  const wanted = clockOf(item)
  return clocksOfPair(entries, item).find(clock => isSameSpan(clock, wanted))
}

/** An earlier try has left the item behind, or its hours before midnight, and couldn't take that back. */
function* isThere(item: TimesheetEntryDraft) {
  const entries = (yield* getEntriesOf(item.date)) ?? []
  const left = item.isTimeClock
    ? findClock(entries, item)
    : item.known && requests.findPosted(entries, item, item.known)
  return left !== undefined
}

/** Work past midnight is cut into the two days' shares. */
const sharesOf = (item: TimesheetEntryDraft): [TimesheetEntryDraft, ...TimesheetEntryDraft[]] =>
  item.isOverNightHours
    ? [
        { ...item, timeStop: END_OF_DAY },
        { ...item, date: daysAfter(item.date, 1), timeStart: '00:00' },
      ]
    : [item]

/** The form has taken up what the first day says already, and knows nothing of the next one. */
function* withCommentOfDay(item: TimesheetEntryDraft) {
  // From a Sunday on that is another week, without which an entry would be made beside the one to join.
  if (!(yield* readWeekIfMissing(item.date))) throw new Error('The next day could not be read')
  const { comment = '' } = (yield* getEntryToJoin(item)) ?? {}
  return { ...item, comment: joinComments(comment, item.comment ?? '') }
}

/** The hours after midnight of a night that was logged before end anew: they aren't worked twice. */
function* saveMorning(item: TimesheetEntryDraft, undo: Undo) {
  const entries = (yield* getEntriesOf(item.date)) ?? []
  const { timeStart } = clockOf(item)
  const former = clocksOfPair(entries, item).find(clock => clock.timeStart.startsWith(timeStart))
  if (!former) return yield* addItem(item, undo)
  const { id, timesheetEntryId, lunchBreakDuration = 0 } = former
  const changed = { ...item, id, timesheetEntryId, lunchBreakDuration, isCommentDirty: true }
  yield* changeClock(changed, undo)
}

/** Adds or changes an item. */
function* saveItem(item: TimesheetEntryDraft, isNew: boolean, undo: Undo) {
  const [evening, next] = sharesOf(item)
  const morning = next && (yield* withCommentOfDay(next))
  if (!isNew) yield* call(item.isTimeClock ? changeClock : changeEntry, evening, undo)
  else if (!morning || !(yield* isThere(evening))) yield* addItem(evening, undo)
  if (morning) yield* saveMorning(morning, undo)
}

/**
 * What an entry's only clock takes along of hours that were corrected beside it: the service deletes an entry with
 * its last clock. Who changes its times or its lunch break, too, says anew how long the work was.
 */
function* getCorrection(item: TimesheetEntryDraft) {
  const entries = yield* getEntriesOf(item.date)
  const entry = entries?.find(({ id }) => id === item.timesheetEntryId)
  const [clock, ...others] = entry?.timeClocks ?? []
  if (!entry || !clock || clock.id !== item.id || others.length || isSumOfClocks(entry)) return 0
  const { lunchBreakDuration = 0 } = clock
  const isKept = isSameSpan(clock, clockOf(item)) && lunchBreakDuration === item.lunchBreakDuration
  return isKept ? hoursBesideClocks(entry) : 0
}

function* correctHours(item: TimesheetEntryDraft, correction: number) {
  const entries = (yield* getEntriesOf(item.date)) ?? []
  const owner = findClock(entries, item)?.timesheetEntryId
  const entry = entries.find(({ id }) => id === owner)
  // An earlier try may have done it already.
  if (!entry || !isSumOfClocks(entry)) return
  yield* changeEntry({ ...entry, hours: roundToTwoDecimals(entry.hours + correction) })
}

/** Hours can't change their project or activity: they are logged anew, and only then the former are deleted. */
function* moveItem(item: TimesheetEntryDraft, id: number, undo: Undo) {
  const correction = yield* getCorrection(item)
  if (item.isOverNightHours || !(yield* isThere(item)))
    yield* saveItem({ ...item, isAlone: correction !== 0 }, true, undo)
  if (correction) yield* correctHours(item, correction)
  const deletion = ACTIONS.deleteEntry({ ...item, id })
  if (yield* deleteEntry(deletion)) return
  // Unheard, it may be carried out all the same, and late: it is sent once more, and the new ones stay.
  if (yield* select(selectIsNetworkOut)) {
    if (yield* deleteEntry(deletion)) {
      yield* put(toastActions.clearNetworkOut())
      return
    }
    undo.length = 0
    yield* put(ACTIONS.forgetWeek(weekKey(item.date)))
  }
  throw new Error('The former hours could not be deleted')
}

/** Saves one new item; all of it or nothing. */
export function* createEntry(item: TimesheetEntryDraft, isCopy = false) {
  const succeeded = yield* allOrNothing(item.date, undo => addItem(item, undo, isCopy))
  if (succeeded) yield* reportLoggedHours(item.date)
  return succeeded
}

/** Deletes what was saved unheard before the user changed the input: only the last word counts. */
function* takeBack({ item, known }: UnheardTry) {
  for (const share of sharesOf(item)) {
    const { date } = share
    if (!(yield* requestWeeks({ weeks: [weekKey(date)] }))) {
      yield* put(ACTIONS.updateEntries())
      return false
    }
    const entries = (yield* getEntriesOf(date)) ?? []
    const clock = item.isTimeClock ? findClock(entries, share) : undefined
    const left = requests.findPosted(entries, share, known) ?? clock
    if (!left || known.includes(left.id)) continue
    if (!(yield* deleteEntry(ACTIONS.deleteEntry({ ...left, date })))) return false
  }
  return true
}

export function* createOrUpdateEntry({ payload }: ReturnType<typeof ACTIONS.createOrUpdateEntry>) {
  const { timesheetEntry, isChangingProjectOrActivity, unheard = [] } = payload
  for (const earlier of unheard) if (!(yield* takeBack(earlier))) return false
  // A comment that was changed unheard before the user changed it back has to be written, too.
  const isCommentDirty =
    timesheetEntry.isCommentDirty || unheard.some(({ item }) => item.isCommentDirty)
  const item = { ...timesheetEntry, isCommentDirty }
  const { id = 0 } = item
  const isMoved = id > 0 && isChangingProjectOrActivity
  // Moved unheard before the user changed them back, the former hours are gone.
  const isDeleted =
    unheard.length > 0 &&
    (yield* select(selectIsWeekRead(weekKey(item.date)))) &&
    !(yield* select(selectIsEntryHeld(item)))
  const isNew = !id || isMoved || isDeleted
  const succeeded = yield* allOrNothing(item.date, undo =>
    isMoved ? moveItem(item, id, undo) : saveItem(item, isNew, undo),
  )

  if (succeeded) {
    const nextDay = item.isOverNightHours ? [daysAfter(item.date, 1)] : []
    yield* reportLoggedHours(...(isNew ? [item.date] : []), ...nextDay)
  }
  const employeeId = yield* select(getEmployeeId)
  const pair = getProjectAndActivityColorId(item.project?.id, item.activity.id)
  if (item.color) yield* put(ACTIONS.setActivityColor(pair, employeeId, item.color))
  return succeeded
}

export function* deleteEntry({ payload }: ReturnType<typeof ACTIONS.deleteEntry>) {
  const { id, timesheetEntryId, date } = payload
  try {
    yield* call(
      timesheetEntryId ? requests.deleteTimeClock : requests.deleteTimesheetEntry,
      id,
      date,
    )
  } catch (error) {
    if (!isGone(error)) {
      yield* put(ACTIONS.updateEntries())
      return false
    }
  }
  if (timesheetEntryId) yield* updateStateWithRemovedTimeClock(date, timesheetEntryId, id)
  else yield* updateStateWithRemovedTimesheetEntry(date, id)
  return true
}
