import { put, select } from 'typed-redux-saga'
import { getDeviceLanguage } from '@/i18n/getDeviceLanguage'
import { colorSchemeOf } from '@/modules/profile/colorSchemeOf'
import { setTheme } from '@/modules/profile/store/settingsActions'
import { selectThemeSetting } from '@/modules/profile/store/settingsSelectors'
import { until } from '@/store/until'
import { onEvery } from '@/store/watch'
import { hasTokens } from './accounts'
import { setActiveLogin } from './encryptedActions'
import { getMyAccounts, getSessionToken } from './encryptedReducer'
import { hydrateEncryptedCredentials, setEncryptedData } from './encryptedSagas'
import * as actions from './sessionActions'
import { getIsLoggedIn } from './sessionSelectors'
import { followChoice, removeAccount, switchLoginAccounts } from './switchSagas'
import { addEmployeeEntries, refreshUserData } from './userDataSagas'
import { resumeAppFlow } from './versionReducer'

/** With the setting "system" the app follows the phone's light or dark appearance. */
export function* checkSystemTheme() {
  if ((yield* select(selectThemeSetting)) !== 'system') return
  yield* put(setTheme('system', colorSchemeOf('system')))
}

/** Somebody who is signed in has chosen a language in the service. */
function* setDeviceLanguage() {
  if (!(yield* select(getIsLoggedIn))) yield* put(actions.setLanguage(getDeviceLanguage()))
}

function* decideAppFlow() {
  if (yield* select(getIsLoggedIn)) yield* addEmployeeEntries()
  else yield* put(actions.logout())
}

/** Runs at every start, and again after everything that returns the session to its beginning. */
function* loadInitialApplicationData() {
  try {
    yield* hydrateEncryptedCredentials()
    yield* checkSystemTheme()
    yield* setDeviceLanguage()
    yield* decideAppFlow()
  } finally {
    // Whatever happens, the splash screen must not stay.
    yield* put(actions.bootstrapAppDone())
  }
}

/** Makes the default account the active one, else the first. */
function* setAccount() {
  const accounts = yield* select(getMyAccounts)
  const preferred = accounts.find(({ isDefault }) => isDefault)
  const account = hasTokens(preferred) ? preferred : accounts[0]
  if (!hasTokens(account)) throw new Error('No account has its tokens')
  const { sessionToken, employeeToken } = account
  yield* put(setActiveLogin({ sessionToken, employeeToken }))
}

/** Reads the user's data and leads into the security set-up, which every sign-in goes through. */
function* setup() {
  yield* refreshUserData()
  yield* setEncryptedData()
  yield* addEmployeeEntries()
  yield* put(actions.biometryIntro())
  yield* put(actions.credentialCreationSuccess())
}

function* handleLoadUserDataAndLogin() {
  try {
    if ((yield* select(getSessionToken)) === null) yield* setAccount()
    yield* setup()
  } catch {
    try {
      yield* setAccount()
      yield* setup()
    } catch {
      // The client has told the failures. This starts the app anew, with the login screen.
      yield* put(actions.loginFailed())
    }
  }
}

export function* setupSagas() {
  yield* onEvery(actions.loginFinished, until(actions.SESSION_RESETS, handleLoadUserDataAndLogin))
  yield* onEvery(actions.bootstrapApp, loadInitialApplicationData)
  yield* onEvery(resumeAppFlow, decideAppFlow)
  yield* onEvery(actions.chooseAccount, followChoice)
  yield* onEvery(actions.switchCurrentLoginAccount, switchLoginAccounts)
  yield* onEvery(actions.removeAccount, removeAccount)
}
