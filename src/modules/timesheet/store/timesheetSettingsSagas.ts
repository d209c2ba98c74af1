import { call, put, select } from 'typed-redux-saga'
import { isFunctionsResponseError } from '@/api/failures'
import { selectHasTimesheetModuleAccess } from '@/modules/session/store/permissionsReducer'
import { finishSetupDone } from '@/modules/session/store/sessionActions'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import { onEvery, onLeading } from '@/store/watch'
import { logger } from '@/utils/logger'
import { ACTIONS } from './actions'
import type { EmployeeId, ReminderSettings } from './records'
import * as requests from './requests'
import { INITIAL_REMINDER } from './timesheetSettingsReducer'

export function* requestTimesheetCompanySettings() {
  try {
    const settings = yield* call(requests.readTimesheetSettings)
    const { completeMonthlyHourLists = false } = yield* call(requests.readCompanyModules)
    yield* put(ACTIONS.requestCompanySettingsDone({ ...settings, completeMonthlyHourLists }))
    return true
  } catch {
    yield* put(ACTIONS.requestCompanySettingsDone())
    return false
  }
}

const selectSentReminder = ({ timesheet }: RootState) => timesheet.sentReminder

/**
 * Saves the reminder, one save at a time. What the user changes meanwhile builds on the record that
 * was sent last and goes out after it. The device's copy changes once the service has accepted.
 */
export function* updateTimesheetNotificationsSettings(reminder: ReminderSettings) {
  let accepted: ReminderSettings | undefined
  let next = (yield* select(selectSentReminder)) ?? reminder
  try {
    while (next !== accepted) {
      yield* call(requests.sendReminder, next)
      accepted = next
      next = (yield* select(selectSentReminder)) ?? accepted
    }
  } catch (error) {
    logger.log.error(error)
  }
  if (accepted) {
    const { employeeId, isActive, notificationsDays, time } = accepted
    yield* put(
      ACTIONS.setTimesheetNotificationsSettings(employeeId, isActive, notificationsDays, time),
    )
  } else {
    yield* put(ACTIONS.setTimesheetNotificationsSettingsFailed())
  }
  return next === accepted
}

const isMissing = (error: unknown) =>
  isFunctionsResponseError(error) && error.response.data.code === 'settings/missing'

function* createReminder(employeeId: EmployeeId) {
  const { notificationsOn, notificationsDays, notificationsTime } = INITIAL_REMINDER
  yield* updateTimesheetNotificationsSettings({
    employeeId,
    isActive: notificationsOn,
    notificationsDays,
    time: notificationsTime,
  })
}

export function* getNotificationSettings() {
  const employeeId = yield* select(getEmployeeId)
  if (!employeeId) return
  try {
    const reminder = yield* call(requests.readReminder, String(employeeId))
    // A change on its way is newer than the answer.
    if (!(yield* select(selectSentReminder))) {
      const {
        isActive = false,
        notificationsDays = INITIAL_REMINDER.notificationsDays,
        notificationsTime = INITIAL_REMINDER.notificationsTime,
      } = reminder
      yield* put(
        ACTIONS.setTimesheetNotificationsSettings(
          employeeId,
          isActive,
          notificationsDays,
          notificationsTime,
        ),
      )
    }
  } catch (error) {
    if (isMissing(error)) yield* createReminder(employeeId)
    else logger.log.error(error)
  }
  yield* put(ACTIONS.getDailyNotificationsSettingsDone())
}

/** Gives a new user of the hour registration a reminder, switched off. */
export function* initializeNotificationSettings() {
  const employeeId = yield* select(getEmployeeId)
  if (!employeeId || !(yield* select(selectHasTimesheetModuleAccess))) return
  try {
    yield* call(requests.readReminder, employeeId)
  } catch (error) {
    if (isMissing(error)) yield* createReminder(employeeId)
  }
}

/** Keeps today's reminder quiet. */
export function* setLoggedToday({ payload }: ReturnType<typeof ACTIONS.setLoggedToday>) {
  try {
    yield* call(requests.sendLoggedToday, payload.employeeId, payload.loggedToday)
  } catch (error) {
    logger.log.error(error)
  }
}

export function* timesheetSettingsSagas() {
  yield* onLeading(
    ACTIONS.updateTimesheetNotificationsSettings,
    updateTimesheetNotificationsSettings,
  )
  yield* onEvery(ACTIONS.setLoggedToday, setLoggedToday)
  yield* onEvery(ACTIONS.getDailyNotificationsSettings, getNotificationSettings)
  yield* onEvery(finishSetupDone, initializeNotificationSettings)
}
