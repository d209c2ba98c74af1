import { call, put, race, select, take } from 'typed-redux-saga'
import { isErrorResponse } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { requestSupplierInvoicesCount } from '@/modules/approvals/store/requestSupplierInvoicesCount'
import {
  requestNumberOfUnreadNotifications,
  resetSubscription,
} from '@/modules/notifications/store/notificationActions'
import {
  getDeviceToken,
  getEmployeesSubscribed,
} from '@/modules/notifications/store/notificationsReducer'
import { unregisterDeviceFromCloudMessaging } from '@/modules/notifications/store/pushSagas'
import { logger } from '@/utils/logger'
import { hasTokens, isExpired } from './accounts'
import { tellOfSuspension } from './alerts'
import { setAccounts } from './encryptedActions'
import { getMyAccounts, selectAccount } from './encryptedReducer'
import * as actions from './sessionActions'
import { getSession, selectSwitchAccountsInProgress } from './sessionSelectors'
import type { LoginAccount } from './types'
import { addEmployeeEntries, refreshUserData } from './userDataSagas'

/** Counts that the home screen shows; the switch has emptied their slices. */
function* requestCounts() {
  yield* put(requestNumberOfUnreadNotifications())
  yield* put(requestSupplierInvoicesCount())
}

/** Reads the data of the account just switched to. Gives the failure that keeps the user out. */
function* doSwitchLoginAccountsWork() {
  try {
    yield* refreshUserData()
  } catch (failure) {
    // Once the rights are here the user is in; the client has told what failed after them.
    if (yield* select(selectSwitchAccountsInProgress)) return { failure }
  }
  yield* addEmployeeEntries()
  yield* requestCounts()
  return { failure: undefined }
}

const isSuspension = (failure: unknown) =>
  isErrorResponse(failure) && failure.status === 503 && failure.data?.code === 1004

/** Goes back to where the user came from, with everything that was known there. */
function* returnToFormerAccount(account: LoginAccount, failure: unknown) {
  const { formerIdentity } = yield* select(getSession)
  const former = yield* select(selectAccount, formerIdentity?.employeeId)
  yield* put(actions.switchCurrentLoginAccount(former ?? account, former ? 'undone' : 'kept'))
  yield* requestCounts()
  // Other refusals have been told by the client.
  if (isSuspension(failure)) yield* call(tellOfSuspension)
}

/** The service doesn't know the account any more: it leaves the device, and the next one takes over. */
function* replaceRefusedAccount(account: LoginAccount) {
  const others = (yield* select(getMyAccounts)).filter(
    // One whose time has run out would be refused too, and lost, where it only needs to be renewed.
    other => other.employee.id !== account.employee.id && hasTokens(other) && !isExpired(other),
  )
  const next = others.find(({ isDefault }) => isDefault) ?? others[0]
  if (!next) {
    yield* put(actions.forcedLogout())
    return
  }
  yield* put(actions.switchCurrentLoginAccount(next))
  yield* put(actions.removeAccount(account, false))
}

export function* switchLoginAccounts({ account, end }: actions.SwitchAccounts) {
  if (end) return true
  const { loaded } = yield* race({
    loaded: call(doSwitchLoginAccountsWork),
    // Of two switches in a row the later one counts.
    isOvertaken: take([actions.SWITCH_ACCOUNTS, ...actions.SESSION_RESETS]),
  })
  if (!loaded) return false
  const { failure } = loaded
  if (failure === undefined) return true
  if (isErrorResponse(failure) && failure.status === HttpStatus.UNAUTHORIZED)
    yield* replaceRefusedAccount(account)
  else yield* returnToFormerAccount(account, failure)
  return false
}

export function* removeAccount({ payload }: ReturnType<typeof actions.removeAccount>) {
  const { account, doDeleteToken } = payload
  const { id } = account.employee
  const stored = yield* select(getMyAccounts)
  yield* put(setAccounts(stored.filter(({ employee }) => employee.id !== id)))
  if (doDeleteToken && account.sessionToken) yield* put(actions.doDeleteToken(account.sessionToken))

  const subscription = (yield* select(getEmployeesSubscribed))[id]
  if (!subscription) return
  try {
    const deviceToken = yield* select(getDeviceToken)
    yield* call(unregisterDeviceFromCloudMessaging, subscription.subscriptionId, deviceToken)
  } catch {
    logger.log.info(new Error("Couldn't unregister device"))
  }
  yield* put(resetSubscription(id))
}
