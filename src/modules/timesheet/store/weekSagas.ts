import { call, put, select, type SagaGenerator } from 'typed-redux-saga'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { updateTimesheetActivityNames } from '@/store/searchHistoryActions'
import { onEvery } from '@/store/watch'
import dayjs from '@/utils/dayjs'
import { logger } from '@/utils/logger'
import { dateKey, weekKey } from '../dateKeys'
import { ACTIONS } from './actions'
import type { DateKey } from './records'
import * as requests from './requests'
import { requestSpecificationsOfWeeks } from './salaryTypeSpecificationSagas'
import { selectEntryChanges, selectIsWeekRead } from './timesheetSelectors'
import { untilReset } from './untilReset'

/** Reads weeks, and reads them again when entries were saved meanwhile: the answer is older. */
export function* readSettledWeeks<Answer>(read: () => Promise<Answer>): SagaGenerator<Answer> {
  const changes = yield* select(selectEntryChanges)
  const answer = yield* call(read)
  return (yield* select(selectEntryChanges)) === changes ? answer : yield* readSettledWeeks(read)
}

export function* requestWeeks({ weeks }: Pick<ReturnType<typeof ACTIONS.requestWeeks>, 'weeks'>) {
  try {
    const records = yield* readSettledWeeks(() => requests.readWeeks(weeks))
    const entries = records.flatMap(({ timesheetEntries = [] }) => timesheetEntries)
    yield* put(ACTIONS.requestWeeksDone(records, entries))
    const employeeId = yield* select(getEmployeeId)
    if (employeeId) yield* put(updateTimesheetActivityNames(employeeId, entries))
    return true
  } catch (error) {
    logger.log.error(error)
    yield* put(ACTIONS.requestWeeksDone())
    return false
  }
}

/** Weeks beyond those of the first load come with their overtime. */
function* requestWholeWeeks(action: ReturnType<typeof ACTIONS.requestWeeks>) {
  const succeeded = yield* requestWeeks(action)
  if (succeeded) yield* requestSpecificationsOfWeeks(action.weeks)
  return succeeded
}

/** What a day holds already decides what is added to it. */
export function* readWeekIfMissing(date: DateKey) {
  const week = weekKey(date)
  return (yield* select(selectIsWeekRead(week))) || (yield* requestWeeks({ weeks: [week] }))
}

/**
 * After a copy, or once something is gone. A week that can't be read counts as unread, so that it isn't
 * copied into twice.
 */
export function* readWeekAgain(date: DateKey) {
  const week = weekKey(date)
  if (!(yield* requestWeeks({ weeks: [week] }))) yield* put(ACTIONS.forgetWeek(week))
}

// The client tells the user why something failed. A form learns it from the false that is returned.

export function* completeWeek({ payload }: ReturnType<typeof ACTIONS.completeWeek>) {
  try {
    yield* call(requests.putWeekCompletion, payload, true)
    yield* put(ACTIONS.completeWeekDone(payload))
    return true
  } catch {
    yield* put(ACTIONS.completeWeekDone())
    return false
  }
}

export function* reopenWeek({ payload }: ReturnType<typeof ACTIONS.reopenWeek>) {
  try {
    yield* call(requests.putWeekCompletion, payload, false)
    yield* put(ACTIONS.reopenWeekDone(payload))
    return true
  } catch {
    // The week was shown as open at once, and is still complete.
    yield* put(ACTIONS.completeWeekDone(payload))
    return false
  }
}

export function* completeMonth({ payload }: ReturnType<typeof ACTIONS.completeMonth>) {
  const { month, completed } = payload
  try {
    yield* call(requests.putMonthCompletion, month, completed)
    yield* put(ACTIONS.completeMonthDone(month, completed))
    return true
  } catch {
    yield* put(ACTIONS.completeMonthDone(month, !completed))
    return false
  }
}

export function* requestMonth({ payload }: ReturnType<typeof ACTIONS.requestMonth>) {
  try {
    const month = yield* call(requests.readMonth, payload)
    const salaryTypesSpecifications = yield* call(
      requests.readSalaryTypeSpecifications,
      dateKey(payload),
      dateKey(dayjs(payload).endOf('month')),
    )
    yield* put(ACTIONS.requestMonthDone({ month, salaryTypesSpecifications }))
    return true
  } catch {
    yield* put(ACTIONS.requestMonthDone())
    return false
  }
}

export function* weekSagas() {
  yield* onEvery(ACTIONS.requestWeeks, untilReset(requestWholeWeeks))
  yield* onEvery(ACTIONS.completeWeek, completeWeek)
  yield* onEvery(ACTIONS.reopenWeek, reopenWeek)
  yield* onEvery(ACTIONS.completeMonth, completeMonth)
}
