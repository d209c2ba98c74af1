import { call, delay, put, race, select } from 'typed-redux-saga'
import { config } from '@/config'
import { teardownNotifications } from '@/modules/notifications/store/pushSagas'
import { endSession, CONNECT_LOGOUT_REDIRECT_URL, SignOnError } from '@/platform/signOn'
import { isExpired } from './accounts'
import {
  getMyAccounts,
  getSessionToken,
  selectActiveAccount,
  selectOrviaConnectCredentials,
} from './encryptedReducer'
import { askForRenewal } from './renewal'
import { deleteSessionToken } from './requests'
import * as actions from './sessionActions'
import { getIsLoggedIn, selectIsLocked, selectSwitchAccountsInProgress } from './sessionSelectors'

/** Ends the sessions of all accounts on the service, one after the other. */
function* invalidateSessions() {
  for (const { sessionToken } of yield* select(getMyAccounts))
    if (sessionToken) yield* call(deleteSessionToken, sessionToken)
  yield* put(actions.invalidateSessionsDone())
}

/** A service that doesn't answer keeps nobody signed in for longer. */
const PATIENCE = 20_000

function* endEverySession() {
  yield* teardownNotifications()
  yield* invalidateSessions()
  return true
}

/** Takes every account off the device, whatever the service says to it. */
function* signOut() {
  try {
    const { isDone } = yield* race({ isDone: call(endEverySession), isSlow: delay(PATIENCE) })
    if (!isDone) yield* put(actions.prepareLogoutFailed())
  } catch {
    // The client has told the failure.
    yield* put(actions.prepareLogoutFailed())
  }
  yield* put(actions.logout())
}

/** Also ends the session that the sign-on service keeps in the browser. */
export function* prepareLogout() {
  const credentials = yield* select(selectOrviaConnectCredentials)
  try {
    if (credentials)
      yield* call(
        endSession,
        { issuer: config.CONNECT_ISSUER, clientId: config.CONNECT_CLIENT_ID },
        { idToken: credentials.idToken, postLogoutRedirectUrl: CONNECT_LOGOUT_REDIRECT_URL },
      )
  } catch (failure) {
    if (failure instanceof SignOnError && failure.code === 'end_session_failed') {
      yield* put(actions.prepareLogoutFailed())
      return false
    }
  }
  yield* signOut()
}

/** Whether the service's refusal of a token means that the present session is over. */
function* isSessionOver(refusedToken: string | null) {
  if (refusedToken !== (yield* select(getSessionToken))) return false
  // The switch itself goes on to another account.
  if (yield* select(selectSwitchAccountsInProgress)) return false
  const account = yield* select(selectActiveAccount)
  if (!account || !isExpired(account)) return true
  // Its time has simply run out. Behind the PIN screen the next unlock finds that out by itself.
  if (!(yield* select(selectIsLocked))) yield* askForRenewal(account.employee.id)
  return false
}

function* forcedLogout({ refusedToken }: ReturnType<typeof actions.forcedLogout>) {
  if (!(yield* select(getIsLoggedIn))) return
  if (refusedToken !== undefined && !(yield* isSessionOver(refusedToken))) return
  yield* signOut()
}

/** One logout at a time: a later one would wipe a sign-in that has begun since. */
export const endSessionOnce = (
  action: ReturnType<typeof actions.prepareLogout> | ReturnType<typeof actions.forcedLogout>,
) => (action.type === actions.PREPARE_LOGOUT ? prepareLogout() : forcedLogout(action))
