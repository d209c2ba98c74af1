import { call, put, select, spawn, take } from 'typed-redux-saga'
import { askFirst } from '@/api/askFirst'
import { errorAlertService } from '@/api/errorAlertService'
import { isErrorResponse } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { TEXT } from '@/i18n/texts'
import { dropFiles, getFiles } from '@/modules/camera/store/imageReducer'
import { setupNotificationsWithFirebase } from '@/modules/notifications/store/pushSagas'
import { isShown } from '@/navigation/isShown'
import { NavigationService } from '@/navigation/navigationService'
import { resetTab } from '@/navigation/resetTab'
import { checkPermission } from '@/platform/permissions'
import { dispatch, getState } from '@/store/handle'
import { runAction } from '@/store/watch'
import { logger } from '@/utils/logger'
import { hasTokens, preselect, sortAccounts } from './accounts'
import { tellOfNoAccounts, tellOfSilentKeyStore, tellOfSuspension } from './alerts'
import * as encrypted from './encryptedActions'
import {
  getMyAccounts,
  getSessionToken,
  selectAccount,
  selectOrviaConnectCredentials,
} from './encryptedReducer'
import { hydrateEncryptedCredentials } from './encryptedSagas'
import { selectIsPasswordRequired } from './loginSlice'
import { prepareLogout } from './logoutSagas'
import * as requests from './requests'
import { enterAfterRenewal } from './routingSagas'
import * as actions from './sessionActions'
import {
  getEmployeeId,
  selectIsBootstrapAppDone,
  selectIsLocked,
  selectNewAccounts,
} from './sessionSelectors'
import type { LoginAccount } from './types'

/** Takes up what a sign-on brought. */
export function* takeUpSignOn({ payload }: ReturnType<typeof actions.signedOn>) {
  // The login button clears the accounts, which starts the app anew. A start ends by clearing what
  // it finds, so a sign-on that came back quickly waits for that.
  if (!(yield* select(selectIsBootstrapAppDone))) yield* take(actions.BOOTSTRAP_APP_DONE)
  yield* put(encrypted.setOrviaConnectCredentials(payload))
}

function* getCredentials() {
  const credentials = yield* select(selectOrviaConnectCredentials)
  if (!credentials) throw new Error('Nobody has signed on')
  return credentials
}

/** Offers the accounts of the person who signed on, and takes a single one at once. */
export function* getAccounts() {
  const stored = yield* select(getMyAccounts)
  let accounts: LoginAccount[]
  try {
    accounts = yield* call(requests.fetchAccounts, yield* getCredentials())
  } catch {
    // The client has told the user. Somebody who was adding accounts keeps those they have.
    logger.log.error(new Error('The accounts of a sign-on could not be read'))
    yield* put(actions.authenticationFailed())
    if (!stored.length) yield* prepareLogout()
    return false
  }
  const unmarked = accounts.map(account => ({ ...account, selected: false }))
  const offered = preselect(sortAccounts(unmarked, stored))
  yield* put(actions.setAccountsFromServer(offered))

  if (stored.length) {
    const selection = { screen: 'SelectAccount', initial: false }
    if (isShown('AccountManagement'))
      NavigationService.navigate('App', { screen: 'MyOverviewTab', params: selection })
    return true
  }
  if (offered.length > 1) {
    NavigationService.navigate('Auth', { screen: 'SelectAccount' })
    return true
  }
  const [single] = offered
  if (single && !single.isSuspended) {
    yield* put(actions.startCreateCredentialsForAccounts())
    return true
  }
  yield* call(single ? tellOfSuspension : tellOfNoAccounts)
  yield* put(actions.authenticationFailed())
  return false
}

/** Gives an account new tokens. Fails when either can't be had: one is of no use without the other. */
function* createSession({ employee: { id: employeeId } }: LoginAccount) {
  const credentials = yield* getCredentials()
  const employee = yield* call(requests.createEmployeeToken, employeeId, credentials)
  yield* put(encrypted.setEmployeeTokenData({ employeeId, ...employee }))
  const session = yield* call(requests.createSessionToken, employee.employeeToken)
  yield* put(encrypted.setSessionTokenData({ employeeId, ...session }))
}

function* registerForMessages() {
  const permission = yield* call(() => checkPermission('notifications'))
  if (permission === 'granted' || permission === 'limited') yield* setupNotificationsWithFirebase()
}

/** Creates the tokens of the ticked accounts. One that fails is left out, and the others go on. */
export function* getCredentialsForNewAccounts() {
  const isFirstSignIn = !(yield* select(getSessionToken))
  const chosen = (yield* select(selectNewAccounts)).accounts.filter(({ selected }) => selected)
  const open = chosen.filter(({ isSuspended }) => !isSuspended)
  if (open.length) yield* put(encrypted.addAccounts(open))
  else yield* call(chosen.length ? tellOfSuspension : tellOfNoAccounts)

  let added = 0
  for (const account of open) {
    try {
      yield* createSession(account)
      added++
    } catch {
      logger.log.error(new Error('An account got no tokens'))
      yield* put(actions.removeAccount(account, false))
    }
  }
  if (!added) {
    yield* put(actions.credentialCreationFailed())
    return false
  }
  if (isFirstSignIn) {
    yield* put(actions.loginFinished())
    return true
  }
  yield* put(actions.credentialCreationSuccess())
  // Nobody waits for this, least of all the next account that is added.
  yield* spawn(registerForMessages)
  return true
}

const REFUSALS: number[] = [HttpStatus.UNAUTHORIZED, HttpStatus.FORBIDDEN, HttpStatus.NOT_FOUND]

/**
 * Who has left the company is refused each time, and so is whoever the browser takes for somebody else. From
 * the session-expired screen of a locked app no other way leads on, nor from a PIN screen that takes no code.
 */
function offerLogout() {
  const state = getState()
  const isOnlyWay =
    isShown('RenewToken') || (isShown('PincodeLogin') && selectIsPasswordRequired(state))
  if (!isOnlyWay || !selectIsLocked(state)) return
  const logOut = () => dispatch(actions.prepareLogout())
  askFirst(TEXT.LOG_OUT_ALERT_SUBTITLE, logOut, TEXT.LOG_OUT_ALERT_MESSAGE)
}

/** Gives a stored account new tokens after a renewed sign-on, and lets the user in. */
export function* refreshTokens({ employeeId }: ReturnType<typeof actions.refreshTokens>) {
  if (!(yield* hydrateEncryptedCredentials())) {
    yield* call(tellOfSilentKeyStore)
    return false
  }
  const account = yield* select(selectAccount, employeeId)
  if (!account) return false
  // Nobody signs on below an alert: one that is still to be read waits behind the lock.
  const isAnotherHidden = errorAlertService.getIsAlertVisible()
  try {
    yield* createSession(account)
  } catch (failure) {
    // The old session token would be refused. The user stays where they are and can try again.
    yield* put(actions.authenticationFailed())
    if (isErrorResponse(failure) && REFUSALS.includes(failure.status)) {
      if (isAnotherHidden) offerLogout()
      else errorAlertService.onDismiss(offerLogout)
    }
    return false
  }
  const renewed = yield* select(selectAccount, employeeId)
  if (!hasTokens(renewed)) return false
  if (employeeId === (yield* select(getEmployeeId))) {
    // What is open in this company stays as it is.
    yield* put(encrypted.setActiveLogin(renewed))
    yield* enterAfterRenewal()
  } else if (isShown('RenewToken')) {
    yield* call(runAction, actions.chooseAccount(renewed))
  }
  return true
}

export function* deleteToken({ sessionToken }: ReturnType<typeof actions.doDeleteToken>) {
  try {
    yield* call(requests.deleteSessionToken, sessionToken)
    return true
  } catch {
    // The client has told the user; the token ends by itself in time.
    return false
  }
}

export function* changeProfilePicture() {
  const files = yield* select(getFiles)
  try {
    const [file] = files
    const employeeId = yield* select(getEmployeeId)
    if (!file || employeeId === null) throw new Error('There is no picture to send')
    const name = `${file.name}.jpg`.replace(/[^A-Za-z0-9 ._-]/g, '')
    const employee = yield* call(requests.uploadProfilePicture, employeeId, { ...file, name })
    yield* put(actions.changeProfilePictureDone(employee))
  } catch {
    // The picture stays, for another try.
    yield* put(actions.changeProfilePictureDone())
    return
  }
  if (isShown('ImageViewer'))
    resetTab('MyOverviewTab', { name: 'MyOverviewScreen' }, { name: 'Settings' })
  yield* put(dropFiles(files))
}
