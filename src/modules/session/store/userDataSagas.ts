import { call, put, select } from 'typed-redux-saga'
import { employeePreferences, rights, whoAmI } from '@/api/identity'
import { addUserSettingsIfMissing } from '@/modules/profile/store/settingsActions'
import { addUserHistoryIfMissing } from '@/store/searchHistoryActions'
import { getEmployeeId } from './sessionSelectors'

/** Reads who the user is, what they may do and what they prefer. The first failure ends it. */
export function* refreshUserData() {
  yield* call(whoAmI)
  yield* call(rights)
  yield* call(employeePreferences)
}

/** Makes sure that the employee has an entry where each employee of the device has one. */
export function* addEmployeeEntries() {
  const employeeId = yield* select(getEmployeeId)
  if (employeeId === null) return
  yield* put(addUserSettingsIfMissing(employeeId))
  yield* put(addUserHistoryIfMissing(employeeId))
}
