import { call, put, select } from 'typed-redux-saga'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { onEvery, onLeading } from '@/store/watch'
import { logger } from '@/utils/logger'
import { daysAfter, weekKey } from '../dateKeys'
import { ACTIONS } from './actions'
import { reportLoggedHours } from './entrySagas'
import { updateStateWithExistingEntry } from './entryUpdates'
import type { StopWatchStartPayload, StopWatchStopPayload } from './records'
import * as requests from './requests'
import { getRunningStopWatch } from './timesheetSelectors'

export function* requestRunningStopWatch() {
  try {
    const before = yield* select(getRunningStopWatch)
    const answer = yield* call(requests.readPresentTimeClock)
    // A clock was started or stopped meanwhile: the answer is older.
    const held = yield* select(getRunningStopWatch)
    yield* put(ACTIONS.fetchStopWatchSucceeded(held === before ? answer : held))
    return true
  } catch {
    yield* put(ACTIONS.fetchStopWatchFailed())
    return false
  }
}

function* start(payload: StopWatchStartPayload) {
  const moment = Date.now()
  try {
    const clock = yield* call(requests.startTimeClock, payload)
    if (clock) {
      const employeeId = yield* select(getEmployeeId)
      yield* put(ACTIONS.setStartedClock(employeeId, { id: clock.id, moment }))
    }
    yield* put(ACTIONS.fetchStopWatchSucceeded(clock))
    return true
  } catch {
    yield* put(ACTIONS.fetchStopWatchFailed())
    return false
  }
}

/** Shows the hours of a clock that has just been stopped. Tells whether there may be any. */
function* showStoppedClock({ id, date }: StopWatchStopPayload) {
  try {
    // A clock may have run past midnight.
    const entries = yield* call(requests.requestTimesheetEntries, {
      dateFrom: date,
      dateTo: daysAfter(date, 1),
    })
    const owner = entries.find(({ timeClocks }) => timeClocks.some(clock => clock.id === id))
    if (owner) yield* updateStateWithExistingEntry(owner.date, owner)
    return owner !== undefined
  } catch {
    yield* put(ACTIONS.forgetWeek(weekKey(date)))
    return true
  }
}

function* stop(payload: StopWatchStopPayload) {
  try {
    yield* call(requests.stopTimeClock, payload.id)
  } catch (error) {
    logger.log.error(error)
    yield* put(ACTIONS.fetchStopWatchFailed())
    return false
  }
  // Another one may run by now.
  const held = yield* select(getRunningStopWatch)
  yield* put(ACTIONS.fetchStopWatchSucceeded(held?.id === payload.id ? null : held))
  if (yield* showStoppedClock(payload)) yield* reportLoggedHours(payload.date)
  return true
}

export const startStopWatch = ({ payload }: ReturnType<typeof ACTIONS.startStopWatch>) =>
  start(payload)

export function* stopStopWatch({ payload }: ReturnType<typeof ACTIONS.stopStopWatch>) {
  const succeeded = yield* stop(payload)
  // At the desk the next one may have been started since this one was read.
  if (succeeded) yield* put(ACTIONS.requestStopWatch())
  return succeeded
}

export function* restartStopWatch({ payload }: ReturnType<typeof ACTIONS.restartStopWatch>) {
  const succeeded = (yield* stop(payload.stopStopWatch)) && (yield* start(payload.startStopWatch))
  yield* put(ACTIONS.restartStopWatchDone())
  return succeeded
}

export function* timeClockSagas() {
  yield* onEvery(ACTIONS.requestStopWatch, requestRunningStopWatch)
  // A second press while the first one is being carried out must not start or stop anything more.
  yield* onLeading(ACTIONS.startStopWatch, startStopWatch)
  yield* onLeading(ACTIONS.stopStopWatch, stopStopWatch)
  yield* onLeading(ACTIONS.restartStopWatch, restartStopWatch)
}
