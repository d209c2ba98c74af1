import { all, call, put, select } from 'typed-redux-saga'
import { onDebounced, onEvery, onLatest, onLeading } from '@/store/watch'
import { uniqueBy } from '@/utils/arrays'
import { today } from '@/utils/dates'
import { daysAfter, monthKey, weekKey } from '../dateKeys'
import { ACTIONS } from './actions'
import { copyEntry, copyEntryToRestOfWeek, copyLastWeek } from './copySagas'
import { createOrUpdateEntry, deleteEntry } from './entrySagas'
import * as requests from './requests'
import {
  requestSalaryTypeSpecifications,
  requestSpecificationsOfWeeks,
} from './salaryTypeSpecificationSagas'
import { requestRunningStopWatch } from './timeClockSagas'
import {
  getListOfMonthNumbers,
  getListOfWeekNumbers,
  selectProjectsListFrom,
} from './timesheetSelectors'
import { requestTimesheetCompanySettings } from './timesheetSettingsSagas'
import { untilReset } from './untilReset'
import { requestMonth, requestWeeks } from './weekSagas'

// Every step of the first load and of a refresh deals with its own failure, and the next one runs.

export function* bootstrap({
  payload: { dateFrom, dateTo },
}: ReturnType<typeof ACTIONS.bootstrap>) {
  yield* put(ACTIONS.bootstrapStreak())
  yield* requestWeeks({ weeks: [weekKey()] })
  yield* all([
    call(requestSalaryTypeSpecifications, dateFrom, dateTo),
    call(requestSalaryTypes),
    call(requestRunningStopWatch),
    call(requestTimesheetCompanySettings),
  ])
  yield* requestWeeks({ weeks: [7, 14, -7, -14].map(days => weekKey(daysAfter(today(), days))) })
  yield* requestMonth(ACTIONS.requestMonth(monthKey()))
}

export function* refreshTimesheet() {
  yield* requestWeeks({ weeks: [weekKey()] })
  const weeks = yield* select(getListOfWeekNumbers)
  const months = yield* select(getListOfMonthNumbers)
  yield* all([
    call(requestSpecificationsOfWeeks, weeks),
    call(requestSalaryTypes),
    call(requestRunningStopWatch),
  ])
  if (weeks.length) yield* requestWeeks({ weeks })
  for (const month of months) yield* requestMonth(ACTIONS.requestMonth(month))
  yield* put(ACTIONS.refreshTimesheetDone())
}

export function* requestActivities({
  payload: { projectId, date },
}: ReturnType<typeof ACTIONS.requestActivities>) {
  try {
    const activities = yield* call(requests.readActivities, projectId, date)
    const named = activities.filter(({ name }) => name).map(({ id, name }) => ({ id, name }))
    yield* put(ACTIONS.requestActivitiesDone(uniqueBy(named, ({ id }) => id)))
    return true
  } catch {
    yield* put(ACTIONS.requestActivitiesDone())
    return false
  }
}

export function* requestProjects({
  payload: { date, reset },
}: ReturnType<typeof ACTIONS.requestProjects>) {
  try {
    const from = reset ? 0 : yield* select(selectProjectsListFrom)
    yield* put(ACTIONS.requestProjectsDone(yield* call(requests.readProjects, date, from)))
    return true
  } catch {
    yield* put(ACTIONS.requestProjectsDone())
    return false
  }
}

export function* requestProjectsSearch({
  payload: { date, query },
}: ReturnType<typeof ACTIONS.requestProjectsSearch>) {
  try {
    yield* put(ACTIONS.requestProjectsSearchDone(yield* call(requests.searchProjects, date, query)))
  } catch {
    yield* put(ACTIONS.requestProjectsSearchDone())
  }
}

export function* requestSalaryTypes() {
  try {
    yield* put(ACTIONS.requestSalaryTypesDone(yield* call(requests.readSalaryTypes)))
  } catch {
    yield* put(ACTIONS.requestSalaryTypesDone())
  }
}

export function* timesheetSagas() {
  yield* onEvery(ACTIONS.bootstrap, untilReset(bootstrap))
  yield* onLatest(ACTIONS.refreshTimesheet, untilReset(refreshTimesheet))
  yield* onEvery(ACTIONS.createOrUpdateEntry, createOrUpdateEntry)
  yield* onEvery(ACTIONS.deleteEntry, deleteEntry)
  yield* onEvery(ACTIONS.copyEntry, copyEntry)
  yield* onEvery(ACTIONS.copyEntryToRestOfWeek, copyEntryToRestOfWeek)
  // Pressed twice, it would book the week twice.
  yield* onLeading(ACTIONS.copyLastWeek, copyLastWeek)
  yield* onLatest(ACTIONS.requestActivities, requestActivities)
  yield* onLatest(ACTIONS.requestProjects, requestProjects)
  yield* onDebounced(1000, ACTIONS.requestProjectsSearch, requestProjectsSearch)
  yield* onLatest(ACTIONS.requestMonth, requestMonth, ({ payload: month }) => month)
  yield* onLatest(ACTIONS.requestCompanySettings, requestTimesheetCompanySettings)
}
