import { call, put, select, spawn, take } from 'typed-redux-saga'
import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { clearImageTemp, getFiles } from '@/modules/camera/store/imageReducer'
import { setupNotificationsWithFirebase } from '@/modules/notifications/store/pushSagas'
import { checkPermission } from '@/platform/permissions'
import { logger } from '@/utils/logger'
import { NavigationService } from '@/utils/navigationService'
import { hasTokens, preselect, sortAccounts } from './accounts'
import * as encrypted from './encryptedActions'
import { getMyAccounts, getSessionToken, selectOrviaConnectCredentials } from './encryptedReducer'
import { ensureCredentials } from './encryptedSagas'
import { inSession } from './inSession'
import { prepareLogout } from './logoutSagas'
import * as requests from './requests'
import { enterAfterRenewal } from './routingSagas'
import * as actions from './sessionActions'
import { getEmployeeId, selectIsBootstrapAppDone, selectNewAccounts } from './sessionSelectors'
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

type Offer = 'unavailable' | 'unusable' | 'made'

/** Offers the accounts of the person who signed on, and takes a single one at once. */
function* offerAccounts(stored: LoginAccount[]) {
  let accounts: LoginAccount[]
  try {
    accounts = yield* call(requests.fetchAccounts, yield* getCredentials())
  } catch {
    // The client has told the user.
    logger.log.error(new Error('The accounts of a sign-on could not be read'))
    yield* put(actions.authenticationFailed())
    return 'unavailable' satisfies Offer
  }
  const offered = preselect(
    sortAccounts(
      accounts.map(account => ({ ...account, selected: false })),
      stored,
    ),
  )
  yield* put(actions.setAccountsFromServer(offered))

  const [first] = offered
  if (stored.length)
    NavigationService.navigate('App', {
      screen: 'MyOverviewTab',
      params: { screen: 'SelectAccount', initial: false },
    })
  else if (!first) {
    yield* call(showAlert, TEXT.ERROR_NO_ACCOUNTS_TITLE, TEXT.ERROR_NO_ACCOUNTS_MESSAGE)
    yield* put(actions.authenticationFailed())
    return 'unusable' satisfies Offer
  } else if (offered.length > 1) NavigationService.navigate('Auth', { screen: 'SelectAccount' })
  else if (first.isSuspended) {
    yield* call(showAlert, TEXT.ACCOUNT_SUSPENDED_TITLE, TEXT.ACCOUNT_SUSPENDED_DESCRIPTION)
    yield* put(actions.authenticationFailed())
    return 'unusable' satisfies Offer
  } else yield* put(actions.startCreateCredentialsForAccounts())
  return 'made' satisfies Offer
}

export function* getAccounts() {
  const stored = yield* select(getMyAccounts)
  const offer = yield* inSession(offerAccounts)(stored)
  if (offer === 'made') return true
  if (offer && !stored.length) {
    // The browser would sign the same person on again without a question.
    yield* put(actions.askForPassword())
    if (offer === 'unavailable') yield* prepareLogout()
  }
  return false
}

function* createEmployeeToken({ employee }: LoginAccount) {
  const credentials = yield* getCredentials()
  const answer = yield* call(requests.createEmployeeToken, employee.id, credentials)
  yield* put(
    encrypted.setEmployeeTokenData({
      employeeId: employee.id,
      employeeToken: answer.token,
      expirationDate: answer.expirationDate,
    }),
  )
  return answer.token
}

function* createSessionToken(employeeToken: string, employeeId: number) {
  const answer = yield* call(requests.createSessionToken, employeeToken)
  yield* put(
    encrypted.setSessionTokenData({
      employeeId,
      sessionToken: answer.token,
      expirationDate: answer.expirationDate,
    }),
  )
}

/** Gives an account new tokens. Fails when either can't be had: one is of no use without the other. */
function* createSession(account: LoginAccount) {
  const employeeToken = yield* createEmployeeToken(account)
  yield* createSessionToken(employeeToken, account.employee.id)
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
  if (!open.length) {
    if (chosen.length)
      yield* call(showAlert, TEXT.ACCOUNT_SUSPENDED_TITLE, TEXT.ACCOUNT_SUSPENDED_DESCRIPTION)
    else yield* call(showAlert, TEXT.ERROR_NO_ACCOUNTS_TITLE, TEXT.ERROR_NO_ACCOUNTS_MESSAGE)
    yield* put(actions.credentialCreationFailed())
    return false
  }

  yield* put(encrypted.addAccounts(open))
  for (const account of open) {
    try {
      yield* createSession(account)
    } catch {
      logger.log.error(new Error('An account got no tokens'))
    }
  }
  const isNew = ({ employee }: LoginAccount) =>
    open.some(account => account.employee.id === employee.id)
  const stored = yield* select(getMyAccounts)
  const usable = stored.filter(account => hasTokens(account) || !isNew(account))
  if (usable.length < stored.length) yield* put(encrypted.setAccounts(usable))

  if (!usable.some(isNew)) {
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

/** Gives a stored account new tokens after a renewed sign-on, and lets the user in. */
export function* refreshTokens({ employeeId }: ReturnType<typeof actions.refreshTokens>) {
  if (!(yield* ensureCredentials())) {
    // The key store doesn't answer, and without it there is no account to renew.
    yield* call(showAlert, TEXT.ERROR_TITLE, TEXT.ERROR_UNEXPECTED_MESSAGE)
    return false
  }
  const find = (accounts: LoginAccount[]) =>
    accounts.find(({ employee }) => employee.id === employeeId)
  const account = find(yield* select(getMyAccounts))
  if (!account) return false
  try {
    yield* createSession(account)
  } catch {
    // The old session token would be refused. The user stays where they are and can try again.
    yield* put(actions.authenticationFailed())
    return false
  }
  const renewed = find(yield* select(getMyAccounts))
  if (!renewed) return false
  yield* put(actions.switchCurrentLoginAccount(renewed))
  yield* enterAfterRenewal()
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
  try {
    const [file] = yield* select(getFiles)
    const employeeId = yield* select(getEmployeeId)
    if (!file || employeeId === null) throw new Error('There is no picture to send')
    const name = `${file.name}.jpg`.replace(/[^A-Za-z0-9 ._-]/g, '')
    const employee = yield* call(requests.uploadProfilePicture, employeeId, { ...file, name })
    yield* put(actions.changeProfilePictureDone(employee))
    NavigationService.getNavigator()?.reset({
      routes: [{ name: 'App', state: { routes: [OPEN_SETTINGS] } }],
    })
  } catch {
    yield* put(actions.changeProfilePictureDone())
  }
  yield* put(clearImageTemp())
}

const OPEN_SETTINGS = {
  name: 'MyOverviewTab',
  state: { index: 1, routes: [{ name: 'MyOverviewScreen' }, { name: 'Settings' }] },
}
