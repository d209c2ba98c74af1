import { call, put, select } from 'typed-redux-saga'
import { onEvery, onLeading } from '@/store/watch'
import { logger } from '@/utils/logger'
import { hasTokens } from './accounts'
import * as encrypted from './encryptedActions'
import { getSessionToken } from './encryptedReducer'
import {
  changeKeychain,
  clearKeychain,
  credentialsInUse,
  pincodeStatusOf,
  readKeychain,
  type KeychainEntry,
} from './keychain'
import { loginActions, selectWrongPincodeCount } from './loginSlice'
import * as actions from './sessionActions'
import { getEmployeeId, getIsLoggedIn } from './sessionSelectors'
import type { LoginAccount } from './types'

function withCredentials(entry: KeychainEntry): KeychainEntry {
  // What stands in the state now, not when the save was asked for. An empty state was never restored,
  // or a logout is about to clear the key store too.
  const credentials = credentialsInUse()
  return credentials.session.myAccounts.length ? { ...entry, ...credentials } : entry
}

/** Mirrors the credentials into the key store, beside the PIN code that stands there. */
export function* setEncryptedData() {
  try {
    yield* call(changeKeychain, withCredentials)
  } catch (failure) {
    logger.log.error(failure)
  }
}

function* clearKeychainData() {
  try {
    yield* call(clearKeychain)
    yield* put(loginActions.setPincodeStatus(pincodeStatusOf({})))
  } catch {
    logger.log.error(new Error('Failed to clear Keychain data'))
  }
}

/** An unlock gives all the tries back. */
export function* forgetWrongPincodes() {
  if (!(yield* select(selectWrongPincodeCount))) return
  // Whatever the key store says to it, the user is in.
  yield* put(loginActions.setPincodeStatus({ isSet: true, wrongCount: 0 }))
  try {
    yield* call(() => changeKeychain(entry => ({ ...entry, wrongPincodes: 0 })))
  } catch (failure) {
    logger.log.error(failure)
  }
}

/**
 * Brings the credentials of a signed-in user into memory, unless they are there. False while they
 * can't be had: then they are read again when the app comes to the front.
 */
export function* hydrateEncryptedCredentials() {
  if (!(yield* select(getIsLoggedIn)) || (yield* select(getSessionToken))) return true
  let entry
  try {
    entry = yield* call(readKeychain)
  } catch (failure) {
    logger.log.warning(failure)
    return false
  }
  yield* put(loginActions.setPincodeStatus(pincodeStatusOf(entry)))
  const { session, serverUrl } = entry
  if (!session?.employeeToken || !session.sessionToken) {
    // Nothing could ever unlock the app, for one on a phone restored from a backup.
    yield* put(actions.logout())
    return false
  }
  const employeeId = yield* select(getEmployeeId)
  const isActive = ({ employee }: LoginAccount) => employee.id === employeeId
  // An account without tokens was being added when the app was closed. It can be offered again.
  const myAccounts = (session.myAccounts ?? []).filter(
    account => isActive(account) || hasTokens(account),
  )
  const active = myAccounts.find(isActive)
  yield* put(
    encrypted.setEncryptedDataAction(
      {
        ...session,
        myAccounts,
        // An account switch reaches the session's record before it reaches the key store.
        employeeToken: active?.employeeToken || session.employeeToken,
        sessionToken: active?.sessionToken || session.sessionToken,
      },
      serverUrl,
    ),
  )
  return true
}

export function* encryptedSagas() {
  yield* onEvery(
    [
      actions.whoAmISuccess,
      encrypted.setAccounts,
      encrypted.setActiveLogin,
      encrypted.setSessionTokenData,
      encrypted.setEmployeeTokenData,
      encrypted.addAccounts,
      actions.setCompanySuspendedStatus,
    ],
    setEncryptedData,
  )
  yield* onEvery(
    [actions.logout, actions.changeServerUrl, actions.clearAccounts],
    clearKeychainData,
  )
  yield* onLeading(actions.appEnteredForeground, hydrateEncryptedCredentials)
}
