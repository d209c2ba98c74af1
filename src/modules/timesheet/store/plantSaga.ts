import { all, call, put, select } from 'typed-redux-saga'
import { networkIsBack } from '@/api/contact'
import { isFunctionsResponseError } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { feedbackThunks } from '@/modules/profile/store/feedbackThunks'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { dispatch } from '@/store/handle'
import type { RootState } from '@/store/rootReducer'
import { onEvery, onLatest, onLeading } from '@/store/watch'
import { today } from '@/utils/dates'
import { logger } from '@/utils/logger'
import { FULL_GROWN_PLANT_DAYS } from '../constants'
import { dateKey } from '../dateKeys'
import { ACTIONS } from './actions'
import * as plant from './plantActions'
import type { DateKey } from './records'
import * as requests from './requests'
import { isPlantNotificationSeenSelector } from './timesheetSelectors'

const selectIsPlantFullGrown = (state: RootState) => state.plant.isPlantFullGrown

function* setStreaks(streaks: requests.PlantScore['plantStreaks']) {
  yield* put(plant.setPlantStreak(streaks?.plantStreak))
  yield* put(plant.setLongestPlantStreak(streaks?.longestPlantStreak))
}

export function* getScore() {
  const employeeId = yield* select(getEmployeeId)
  if (!employeeId) return
  try {
    const score = yield* call(requests.readPlantScore, employeeId)
    const { currentScore, monthScore, newTrees, plantedTrees, plantStreaks } = score
    yield* put(plant.getPlantScoreDone(currentScore, monthScore, newTrees, plantedTrees))
    yield* put(plant.setOldScore(currentScore))
    if (plantStreaks) yield* setStreaks(plantStreaks)
    else logger.log.warning(new Error('The plant came without its streaks'))
  } catch (error) {
    if (isFunctionsResponseError(error) && error.response.status === HttpStatus.NOT_FOUND) {
      // An employee without a plant yet: what stands there is right.
      const { newScore, monthScore, newTrees, plantedTrees } = yield* select(({ plant }) => plant)
      yield* put(plant.getPlantScoreDone(newScore, monthScore, newTrees, plantedTrees))
    } else logger.log.warning(error)
  }
}

/** Reports a day whose hours were logged, and shows what it did to the plant. */
function* report(date: DateKey) {
  try {
    const { currentScore, monthScore, plantStreaks } = yield* call(requests.sendLoggedDate, date)
    const wasFull = yield* select(selectIsPlantFullGrown)
    const isSeen = yield* select(isPlantNotificationSeenSelector)
    const isFull = currentScore === FULL_GROWN_PLANT_DAYS

    yield* put(plant.updatePlantScore(currentScore, monthScore, isFull))
    yield* setStreaks(plantStreaks)
    if (date === today()) {
      if (!isSeen || (isFull && !wasFull)) yield* put(plant.togglePlantNotification(true))
      if (isFull) void dispatch(feedbackThunks.requestFeedback())
    }
    yield* put(plant.updatePlantScoreDone())
    return true
  } catch (error) {
    yield* put(plant.updatePlantScoreFailed())
    logger.log.info(error)
    return false
  }
}

export function* updateScore({ payload }: ReturnType<typeof plant.requestUpdatePlantScore>) {
  const date = dateKey(payload.date)
  // The hours are saved: nobody should hear of a failure here, and log them again.
  if (!(yield* report(date))) yield* put(plant.repeatPlantReport(date))
}

/** Today counts once, however often it is reported; each report of an earlier day makes the plant shrink. */
export function* repeatReport({ date }: ReturnType<typeof plant.repeatPlantReport>) {
  yield* call(networkIsBack)
  if (date === today()) yield* report(date)
}

export function* requestTimesheetEntriesPerMonth({
  months,
}: ReturnType<typeof plant.requestTimesheetEntriesPerMonth>) {
  try {
    const records = yield* all(months.map(month => call(requests.readLoggedDates, month)))
    const days: plant.DaysLoggedPerMonth = {}
    for (const record of records) {
      if (!record) continue
      const { monthYear = '', timesheetEntries = [] } = record
      const numberOfDaysLogged = new Set(timesheetEntries.map(({ date }) => date)).size
      days[monthYear] = { numberOfDaysLogged }
    }
    yield* put(plant.requestTimesheetEntriesByMonthDone(days))
  } catch (error) {
    logger.log.info(error)
  }
}

export function* plantSaga() {
  yield* onEvery(ACTIONS.bootstrapStreak, getScore)
  yield* onLeading(plant.requestUpdatePlantScore, updateScore)
  yield* onLatest(plant.repeatPlantReport, repeatReport)
  yield* onEvery(plant.requestTimesheetEntriesPerMonth, requestTimesheetEntriesPerMonth)
}
