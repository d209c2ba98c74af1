import type { BiometryType } from '@/native/LdgLocalAuthentication'
import type {
  EmployeePreferences,
  Identity,
  Language,
  LoginAccount,
  OrviaConnectCredentials,
} from './types'

// Start-up and the phone
export const BOOTSTRAP_APP = 'SESSION:BOOTSTRAP_APP'
export const BOOTSTRAP_APP_DONE = 'SESSION:BOOTSTRAP_APP_DONE'
export const APP_ENTERED_FOREGROUND = 'ENTERED_FOREGROUND'
export const SET_SUPPORTED_BIOMETRY_TYPE = 'SESSION:SET_SUPPORTED_BIOMETRY_TYPE'
export const SET_IS_APP_OPENED_BY_NOTIFICATION = 'SESSION:SET_IS_APP_OPENED_BY_NOTIFICATION'
export const SET_LANGUAGE = 'SESSION:SET_LANGUAGE'
export const CHANGE_LANGUAGE_REQUESTED = 'SESSION:CHANGE_LANGUAGE_REQUESTED'
export const CHANGE_SERVER_URL = 'SESSION:CHANGE_SERVER_URL'
export const CHECK_EXTERNAL_FILE = 'CHECK_EXTERNAL_FILE'

export const bootstrapApp = () => ({ type: BOOTSTRAP_APP }) as const
export const bootstrapAppDone = () => ({ type: BOOTSTRAP_APP_DONE }) as const
/** `payload`: milliseconds since the epoch. */
export const appEnteredForeground = (payload: number) =>
  ({ type: APP_ENTERED_FOREGROUND, payload }) as const
export const setSupportedBiometryType = (payload: BiometryType) =>
  ({ type: SET_SUPPORTED_BIOMETRY_TYPE, payload }) as const
export const setIsAppOppenedByNotification = (payload: boolean) =>
  ({ type: SET_IS_APP_OPENED_BY_NOTIFICATION, payload }) as const
export const setLanguage = (payload: Language) => ({ type: SET_LANGUAGE, payload }) as const
export const changeServerUrl = (payload: string) => ({ type: CHANGE_SERVER_URL, payload }) as const
export const checkExternalFile = () => ({ type: CHECK_EXTERNAL_FILE }) as const

// Who the user is and may do
export const WHO_AM_I_SUCCESS = 'WHO_AM_I_SUCCESS'
export const RIGHTS_INFO_SUCCESS = 'RIGHTS_INFO_SUCCESS'
export const SET_ADMIN = 'SESSION:SET_ADMIN'
export const FEATURE_FLAGS_SUCCESS = 'SESSION:FEATURE_FLAGS_SUCCESS'
export const EMPLOYEE_PREFERENCES_SUCCESS = 'EMPLOYEE_PREFERENCES_SUCCESS'
export const CHECK_SUSPENDED_COMPANY = 'SESSION:CHECK_SUSPENDED_COMPANY'
export const SET_COMPANY_SUSPENDED_STATUS = 'SESSION:SET_COMPANY_SUSPENDED_STATUS'
export const CHANGE_PROFILE_PICTURE = 'SESSION:CHANGE_PROFILE_PICTURE'
export const CHANGE_PROFILE_PICTURE_DONE = 'SESSION:CHANGE_PROFILE_PICTURE_DONE'

type IdentityAnswer = { employeeId: number; companyId: number } & Partial<
  Omit<Identity, 'employeeId' | 'companyId' | 'language' | 'employeePreferences'>
> & { language?: string }
type CompanyModules = {
  moduleProjectAccounting: boolean
  moduleProductAccounting: boolean
  moduleVacationBalance: boolean
  moduleHolydayPlan: boolean
}
/** Role flags, rights and derived access flags under their own names, all flat. */
type RightsAnswer = { companyModules: CompanyModules } & Record<string, unknown>
type FeatureFlags = { mobileAppBanking: boolean; googleReview: boolean }

export const whoAmISuccess = (identity: IdentityAnswer) =>
  ({ ...identity, type: WHO_AM_I_SUCCESS }) as const
export const rightsInfoSuccessAction = (rights: RightsAnswer) =>
  ({ ...rights, type: RIGHTS_INFO_SUCCESS }) as const
export const setAdmin = (payload: boolean) => ({ type: SET_ADMIN, payload }) as const
export const featureFlagsSuccessAction = (payload: FeatureFlags) =>
  ({ type: FEATURE_FLAGS_SUCCESS, payload }) as const
export const setEmployeePrefferencesSuccessAction = (payload: EmployeePreferences) =>
  ({ type: EMPLOYEE_PREFERENCES_SUCCESS, payload }) as const
export const setCompanySuspendedStatus = (companyId: number | null, isSuspended: boolean) =>
  ({ type: SET_COMPANY_SUSPENDED_STATUS, payload: { companyId, isSuspended } }) as const
export const changeProfilePicture = () => ({ type: CHANGE_PROFILE_PICTURE }) as const
/** Without an employee after a failure. */
export const changeProfilePictureDone = (employee?: {
  id: number
  pictureId?: number
  version?: number
}) => ({ type: CHANGE_PROFILE_PICTURE_DONE, payload: employee }) as const

// Signing in and the accounts of the device
export const CLEAR_ACCOUNTS = 'SESSION:CLEAR_ACCOUNTS'
export const SIGNED_ON = 'SESSION:SIGNED_ON'
export const ASK_FOR_PASSWORD = 'SESSION:ASK_FOR_PASSWORD'
export const START_LOGIN = 'SESSION:START_LOGIN'
export const GET_ACCOUNTS_FROM_SERVER = 'GET_ACCOUNTS_FROM_SERVER'
export const ACCOUNT_CHECK_PRESSED = 'ACCOUNT_CHECK_PRESSED'
export const START_CREDENTIAL_CREATION = 'START_CREDENTIAL_CREATION'
export const CREDENTIAL_CREATION_SUCCESS = 'CREDENTIAL_CREATION_SUCCESS'
export const CREDENTIAL_CREATION_FAILED = 'SESSION:CREDENTIAL_CREATION_FAILED'
export const LOGIN_FINISHED = 'LOGIN_FINISHED'
export const AUTHENTICATION_FAILED = 'SESSION:AUTHENTICATION_FAILED'
export const LOGIN_FAILED = 'LOGIN_FAILED'
export const REFRESH_TOKENS = 'REFRESH_TOKENS'
export const SWITCH_ACCOUNTS = 'SWITCH_ACCOUNTS'
export const REMOVE_ACCOUNT = 'REMOVE_ACCOUNT'
export const DO_DELETE_TOKEN = 'DO_DELETE_TOKEN'

export const clearAccounts = () => ({ type: CLEAR_ACCOUNTS }) as const
/** The user is back from the sign-on service. */
export const signedOn = (payload: OrviaConnectCredentials) =>
  ({ type: SIGNED_ON, payload }) as const
/** Of the next person who signs on, whatever session the browser still has. */
export const askForPassword = () => ({ type: ASK_FOR_PASSWORD }) as const
export const loginUser = () => ({ type: START_LOGIN }) as const
export const setAccountsFromServer = (accounts: LoginAccount[]) =>
  ({ type: GET_ACCOUNTS_FROM_SERVER, accounts }) as const
/** `payload`: an employee id. */
export const handleAccountCheckPressed = (payload: number) =>
  ({ type: ACCOUNT_CHECK_PRESSED, payload }) as const
export const startCreateCredentialsForAccounts = () =>
  ({ type: START_CREDENTIAL_CREATION }) as const
export const credentialCreationSuccess = () => ({ type: CREDENTIAL_CREATION_SUCCESS }) as const
/** No account got its tokens; the offer stands, so that the user can try again. */
export const credentialCreationFailed = () => ({ type: CREDENTIAL_CREATION_FAILED }) as const
export const loginFinished = () => ({ type: LOGIN_FINISHED }) as const
export const authenticationFailed = () => ({ type: AUTHENTICATION_FAILED }) as const
export const loginFailed = () => ({ type: LOGIN_FAILED }) as const
export const refreshTokens = (employeeId: number) => ({ type: REFRESH_TOKENS, employeeId }) as const

export type SwitchAccounts = {
  type: typeof SWITCH_ACCOUNTS
  account: LoginAccount
  /**
   * How a switch ends early: "undone" puts back the account that the user came from with all that
   * was known of it; "kept" stays on this one as it stands.
   */
  end?: 'undone' | 'kept'
}
export const switchCurrentLoginAccount = (account: LoginAccount): SwitchAccounts => ({
  type: SWITCH_ACCOUNTS,
  account,
})
export const endSwitch = (account: LoginAccount, end: SwitchAccounts['end']): SwitchAccounts => ({
  type: SWITCH_ACCOUNTS,
  account,
  end,
})

/** Takes an account off this device, and its token off the service unless told otherwise. */
export const removeAccount = (account: LoginAccount, doDeleteToken = true) =>
  ({ type: REMOVE_ACCOUNT, payload: { account, doDeleteToken } }) as const
export const doDeleteToken = (sessionToken: string) =>
  ({ type: DO_DELETE_TOKEN, sessionToken }) as const

// The lock
export const SET_UNLOCKED = 'SESSION:SET_UNLOCKED'
export const REQUIRE_AUTHENTICATION_FINISH = 'SESSION:REQUIRE_AUTHENTICATION_FINISH'
export const HIDE_AUTHENTICATION_LOADER = 'SESSION:HIDE_AUTHENTICATION_LOADER'

/** Only the session's own sagas and hooks open and close the lock. */
export const setUnlocked = (payload: boolean) => ({ type: SET_UNLOCKED, payload }) as const
/** The user has shown who they are. They go on where they were, unless another place is given. */
export const requireAuthenticationFinish = (target?: Record<string, unknown>) =>
  ({ type: REQUIRE_AUTHENTICATION_FINISH, target }) as const
export const hideAuthenticationLoader = () => ({ type: HIDE_AUTHENTICATION_LOADER }) as const

// The security set-up
export const BIOMETRY_INTRO = 'SESSION:BIOMETRY_INTRO'
export const BIOMETRY_SETUP_DONE = 'SESSION:BIOMETRY_SETUP_DONE'
export const BIOMETRY_SETUP_SKIPPED = 'SESSION:BIOMETRY_SETUP_SKIPPED'
export const PINCODE_SETUP_DONE = 'SESSION:PINCODE_SETUP_DONE'
export const FINISH_SETUP_DONE = 'SESSION:FINISH_SETUP_DONE'

export const biometryIntro = () => ({ type: BIOMETRY_INTRO }) as const
export const biometrySetupDone = () => ({ type: BIOMETRY_SETUP_DONE }) as const
export const biometrySetupSkipped = () => ({ type: BIOMETRY_SETUP_SKIPPED }) as const
export const pincodeSetupDone = (pincode: string, skipSummary: boolean, enableBiometry: boolean) =>
  ({ type: PINCODE_SETUP_DONE, payload: { pincode, skipSummary, enableBiometry } }) as const
export const finishSetupDone = () => ({ type: FINISH_SETUP_DONE }) as const

// Signing out
export const PREPARE_LOGOUT = 'SESSION:PREPARE_LOGOUT'
export const PREPARE_LOGOUT_FAILED = 'SESSION:PREPARE_LOGOUT_FAILED'
export const FORCED_LOGOUT = 'SESSION:FORCED_LOGOUT'
export const INVALIDATE_SESSIONS_DONE = 'SESSION:INVALIDATE_SESSIONS_DONE'
export const LOGOUT = 'LOGOUT'

export const prepareLogout = () => ({ type: PREPARE_LOGOUT }) as const
export const prepareLogoutFailed = () => ({ type: PREPARE_LOGOUT_FAILED }) as const
/**
 * `refusedToken`: the session token that the service refused. A refusal that belongs to a token no
 * longer in use, or to one whose time has run out, signs nobody out.
 */
export const forcedLogout = (refusedToken?: string | null) =>
  ({ type: FORCED_LOGOUT, refusedToken }) as const
export const invalidateSessionsDone = () => ({ type: INVALIDATE_SESSIONS_DONE }) as const
export const logout = () => ({ type: LOGOUT }) as const

/** What returns the session to its beginning; the app then starts up anew. */
export const SESSION_RESETS = [
  LOGOUT,
  INVALIDATE_SESSIONS_DONE,
  CLEAR_ACCOUNTS,
  LOGIN_FAILED,
  CHANGE_SERVER_URL,
]
