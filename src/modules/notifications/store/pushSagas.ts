import { call, cancelled, put, select, spawn } from 'typed-redux-saga'
import { isFunctionsResponseError } from '@/api/failures'
import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { checkNotificationsPermissionDone } from '@/modules/profile/store/settingsActions'
import { hasTokens, isExpired } from '@/modules/session/store/accounts'
import { getMyAccounts, selectAccount } from '@/modules/session/store/encryptedReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { readNetworkState } from '@/platform/network'
import { checkPermission, requestPermission, type PermissionStatus } from '@/platform/permissions'
import { deletePushToken, hasPushServices, readPushToken } from '@/platform/push'
import { dispatch } from '@/store/handle'
import { seenFlagsActions, selectGooglePlayServicesWarningSeen } from '@/store/seenFlagsSlice'
import { logger } from '@/utils/logger'
import { inTurn } from './inTurn'
import * as actions from './notificationActions'
import { createDefaultNotificationChannels } from './notificationChannels'
import { getDeviceToken, getEmployeesSubscribed } from './notificationsReducer'
import * as requests from './pushRequests'

const isAllowed = (status: PermissionStatus) => status === 'granted' || status === 'limited'

/** Whether push messages can be set up now. Warns once of a phone that lacks the services for them. */
function* checkNetworkAndPlayServicesStatus() {
  const hasServices = yield* call(hasPushServices)
  if (!hasServices && !(yield* select(selectGooglePlayServicesWarningSeen)))
    void showAlert(TEXT.ERROR_TITLE, TEXT.GOOGLE_PLAY_SERVICES_WARNING, () =>
      dispatch(seenFlagsActions.googlePlayServicesWarningsSeen()),
    )
  const network = yield* call(readNetworkState)
  return hasServices && network.isInternetReachable !== false
}

/** Ends the messages of one account to this device. Fails when the cloud function does. */
export function* unregisterDeviceFromCloudMessaging(
  hookTokenId: string,
  registrationToken: string,
) {
  const employeeId = yield* select(getEmployeeId)
  yield* call(requests.removeRegistration, { employeeId, registrationToken, hookTokenId })
}

/** The function was reached and doesn't take this hook token; a 401 speaks of the session instead. */
const isRefusal = (failure: unknown) =>
  isFunctionsResponseError(failure) &&
  failure.response.status >= 400 &&
  failure.response.status < 500 &&
  failure.response.status !== 401

/** Registers the device for an account, then has the account's company send its events there. */
function* registerAccount(
  device: { employeeId: number; registrationToken: string },
  ...account: [sessionToken: string, ignoreErrorMessage: boolean]
) {
  // Shared with the user's other phones.
  const known = yield* call(requests.getSubscriptionFromLedgora, ...account)
  if (known) {
    try {
      const { hookTokenId } = known
      return yield* call(requests.sendTokenToFirebase, { ...device, hookTokenId })
    } catch (failure) {
      if (!isRefusal(failure)) throw failure
      logger.log.info(new Error('recreating subscriptions because of duplicate tokens'))
      yield* call(requests.deleteSubscription, known.id, ...account)
    }
  }
  const hookTokenId = yield* call(requests.sendTokenToFirebase, device)
  yield* call(requests.subscribeToWebHookNotifications, hookTokenId, ...account)
  return hookTokenId
}

/** Registers the accounts that aren't yet. One that fails is tried again at the next set-up, in silence. */
function* registerMissingAccounts(registrationToken: string, ignoreErrorMessage: boolean) {
  for (const account of (yield* select(getMyAccounts)).filter(hasTokens)) {
    const { id } = account.employee
    const isRegistered = (yield* select(getEmployeesSubscribed))[id] !== undefined
    if (isRegistered || isExpired(account) || account.isSuspended) continue
    try {
      const hookTokenId = yield* registerAccount(
        { employeeId: id, registrationToken },
        account.sessionToken,
        ignoreErrorMessage,
      )
      if (yield* select(selectAccount, id)) yield* put(actions.setSubscription(hookTokenId, id))
      // The user has removed the account meanwhile.
      else yield* unregisterDeviceFromCloudMessaging(hookTokenId, registrationToken)
    } catch {
      logger.log.info(new Error('Failed to send token to Firebase'))
    }
  }
}

/** Moves the registrations to the device's new token. False when some have to be tried again. */
function* refreshTokensForEveryAccount(registrationToken: string) {
  const employeeId = yield* select(getEmployeeId)
  let isComplete = true
  for (const [id, { subscriptionId }] of Object.entries(yield* select(getEmployeesSubscribed))) {
    try {
      const registration = { employeeId, registrationToken, hookTokenId: subscriptionId }
      yield* call(requests.sendTokenToFirebase, registration)
    } catch (failure) {
      logger.log.info(new Error('Error in registering the device.'))
      // A hook token that is gone is replaced by a new registration.
      if (isRefusal(failure)) yield* put(actions.resetSubscription(Number(id)))
      else isComplete = false
    }
  }
  return isComplete
}

/** `hasNewAccounts` tells of accounts that haven't been tried yet. */
function* register(hasNewAccounts: boolean) {
  const registrationToken = yield* call(readPushToken)
  const deviceToken = yield* select(getDeviceToken)
  const isOutdated = deviceToken && deviceToken !== registrationToken
  if (isOutdated && !(yield* refreshTokensForEveryAccount(registrationToken))) return
  // First, since a logout ends every registration by the token that is stored.
  yield* put(actions.setDeviceToken(registrationToken))
  yield* registerMissingAccounts(registrationToken, Boolean(deviceToken) && !hasNewAccounts)
}

function* tearDown() {
  const subscriptions = Object.values(yield* select(getEmployeesSubscribed))
  const deviceToken = yield* select(getDeviceToken)
  try {
    for (const { subscriptionId } of subscriptions)
      yield* unregisterDeviceFromCloudMessaging(subscriptionId, deviceToken)
  } catch {
    // Without its token nothing reaches the device any more, whatever is still registered.
    yield* call(deletePushToken)
  }
  yield* put(actions.teardownNotificationsDone())
}

function* setUp() {
  if (!(yield* checkNetworkAndPlayServicesStatus())) return
  yield* call(createDefaultNotificationChannels)
  const status = yield* call(() => checkPermission('notifications'))
  const isEnabled =
    isAllowed(status) ||
    (status === 'denied' && isAllowed(yield* call(() => requestPermission('notifications'))))
  if (isEnabled) yield* register(false)
  // Refused in the phone's settings, not just at the question.
  else if (status !== 'denied') yield* tearDown()
  yield* put(checkNotificationsPermissionDone(isEnabled))
}

/** The whole set-up: channels, the user's permission, and the registration of every account. */
export function* setupNotifications() {
  yield* inTurn(setUp)
}

/** Registers accounts that were just added. It never fails. */
export function* setupNotificationsWithFirebase() {
  try {
    if (yield* checkNetworkAndPlayServicesStatus()) yield* inTurn(() => register(true))
  } catch (failure) {
    logger.log.error(failure)
  }
}

function* silenceDevice() {
  try {
    yield* call(deletePushToken)
  } catch (failure) {
    logger.log.error(failure)
  }
}

/** Ends all messages to this device. It never fails. */
export function* teardownNotifications() {
  try {
    yield* inTurn(tearDown)
  } catch (failure) {
    logger.log.error(failure)
  } finally {
    // The caller didn't wait for the end, so some accounts may still be registered.
    if (yield* cancelled()) yield* spawn(silenceDevice)
  }
}
