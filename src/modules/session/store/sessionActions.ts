import type { BiometryType } from '@/native/LdgLocalAuthentication'
import { defineAction } from '@/store/defineAction'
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

export const bootstrapApp = defineAction(BOOTSTRAP_APP)
export const bootstrapAppDone = defineAction(BOOTSTRAP_APP_DONE)
/** `payload`: milliseconds since the epoch. */
export const appEnteredForeground = defineAction(APP_ENTERED_FOREGROUND, (payload: number) => ({
  payload,
}))
export const setSupportedBiometryType = defineAction(
  SET_SUPPORTED_BIOMETRY_TYPE,
  (payload: BiometryType) => ({ payload }),
)
export const setIsAppOppenedByNotification = defineAction(
  SET_IS_APP_OPENED_BY_NOTIFICATION,
  (payload: boolean) => ({ payload }),
)
export const setLanguage = defineAction(SET_LANGUAGE, (payload: Language) => ({ payload }))
export const changeServerUrl = defineAction(CHANGE_SERVER_URL, (payload: string) => ({ payload }))
export const checkExternalFile = defineAction(CHECK_EXTERNAL_FILE)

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

export const whoAmISuccess = defineAction(WHO_AM_I_SUCCESS, (identity: IdentityAnswer) => ({
  ...identity,
}))
export const rightsInfoSuccessAction = defineAction(
  RIGHTS_INFO_SUCCESS,
  (rights: RightsAnswer) => ({ ...rights }),
)
export const setAdmin = defineAction(SET_ADMIN, (payload: boolean) => ({ payload }))
export const featureFlagsSuccessAction = defineAction(
  FEATURE_FLAGS_SUCCESS,
  (payload: FeatureFlags) => ({ payload }),
)
export const setEmployeePrefferencesSuccessAction = defineAction(
  EMPLOYEE_PREFERENCES_SUCCESS,
  (payload: EmployeePreferences) => ({ payload }),
)
export const setCompanySuspendedStatus = defineAction(
  SET_COMPANY_SUSPENDED_STATUS,
  (companyId: number | null, isSuspended: boolean) => ({ payload: { companyId, isSuspended } }),
)
export const changeProfilePicture = defineAction(CHANGE_PROFILE_PICTURE)
/** Without an employee after a failure. */
export const changeProfilePictureDone = defineAction(
  CHANGE_PROFILE_PICTURE_DONE,
  (employee?: { id: number; pictureId?: number; version?: number }) => ({ payload: employee }),
)

// Signing in and the accounts of the device
export const CLEAR_ACCOUNTS = 'SESSION:CLEAR_ACCOUNTS'
const SIGNED_ON = 'SESSION:SIGNED_ON'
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
const CHOOSE_ACCOUNT = 'SESSION:CHOOSE_ACCOUNT'
const DROP_CHOICE = 'SESSION:DROP_CHOICE'
export const SWITCH_ACCOUNTS = 'SWITCH_ACCOUNTS'
export const REMOVE_ACCOUNT = 'REMOVE_ACCOUNT'
export const DO_DELETE_TOKEN = 'DO_DELETE_TOKEN'

export const clearAccounts = defineAction(CLEAR_ACCOUNTS)
/** The user is back from the sign-on service. */
export const signedOn = defineAction(SIGNED_ON, (payload: OrviaConnectCredentials) => ({ payload }))
/** Of the next person who signs on, whatever session the browser still has. */
export const askForPassword = defineAction(ASK_FOR_PASSWORD)
export const loginUser = defineAction(START_LOGIN)
export const setAccountsFromServer = defineAction(
  GET_ACCOUNTS_FROM_SERVER,
  (accounts: LoginAccount[]) => ({ accounts }),
)
/** `payload`: an employee id. */
export const handleAccountCheckPressed = defineAction(ACCOUNT_CHECK_PRESSED, (payload: number) => ({
  payload,
}))
export const startCreateCredentialsForAccounts = defineAction(START_CREDENTIAL_CREATION)
export const credentialCreationSuccess = defineAction(CREDENTIAL_CREATION_SUCCESS)
/** No account got its tokens; the offer stands, so that the user can try again. */
export const credentialCreationFailed = defineAction(CREDENTIAL_CREATION_FAILED)
export const loginFinished = defineAction(LOGIN_FINISHED)
export const authenticationFailed = defineAction(AUTHENTICATION_FAILED)
export const loginFailed = defineAction(LOGIN_FAILED)
export const refreshTokens = defineAction(REFRESH_TOKENS, (employeeId: number) => ({ employeeId }))

/** The user wants to go to another company, which is asked first. Until it answers they stay. */
export const chooseAccount = defineAction(CHOOSE_ACCOUNT, (account: LoginAccount) => ({ account }))
/** The user has changed their mind, or was refused. */
export const dropChoice = defineAction(DROP_CHOICE)

/**
 * `end` tells that a switch ends early: "undone" puts back the account that the user came from with
 * all that was known of it; "kept" stays on this one as it stands.
 */
export const switchCurrentLoginAccount = defineAction(
  SWITCH_ACCOUNTS,
  (account: LoginAccount, end?: 'undone' | 'kept') => ({ account, end }),
)
export type SwitchAccounts = ReturnType<typeof switchCurrentLoginAccount>

/** Takes an account off this device, and its token off the service unless told otherwise. */
export const removeAccount = defineAction(
  REMOVE_ACCOUNT,
  (account: LoginAccount, doDeleteToken = true) => ({ payload: { account, doDeleteToken } }),
)
export const doDeleteToken = defineAction(DO_DELETE_TOKEN, (sessionToken: string) => ({
  sessionToken,
}))

// The lock
export const SET_UNLOCKED = 'SESSION:SET_UNLOCKED'
export const REQUIRE_AUTHENTICATION_FINISH = 'SESSION:REQUIRE_AUTHENTICATION_FINISH'
export const HIDE_AUTHENTICATION_LOADER = 'SESSION:HIDE_AUTHENTICATION_LOADER'

/** Only the session's own sagas and hooks open and close the lock. */
export const setUnlocked = defineAction(SET_UNLOCKED, (payload: boolean) => ({ payload }))
/** The user has shown who they are, and goes on where they were. */
export const requireAuthenticationFinish = defineAction(REQUIRE_AUTHENTICATION_FINISH)
export const hideAuthenticationLoader = defineAction(HIDE_AUTHENTICATION_LOADER)

// The security set-up
export const BIOMETRY_INTRO = 'SESSION:BIOMETRY_INTRO'
export const BIOMETRY_SETUP_DONE = 'SESSION:BIOMETRY_SETUP_DONE'
export const BIOMETRY_SETUP_SKIPPED = 'SESSION:BIOMETRY_SETUP_SKIPPED'
export const PINCODE_SETUP_DONE = 'SESSION:PINCODE_SETUP_DONE'
export const FINISH_SETUP_DONE = 'SESSION:FINISH_SETUP_DONE'

export const biometryIntro = defineAction(BIOMETRY_INTRO)
export const biometrySetupDone = defineAction(BIOMETRY_SETUP_DONE)
export const biometrySetupSkipped = defineAction(BIOMETRY_SETUP_SKIPPED)
export const pincodeSetupDone = defineAction(
  PINCODE_SETUP_DONE,
  (pincode: string, skipSummary: boolean, enableBiometry: boolean) => ({
    payload: { pincode, skipSummary, enableBiometry },
  }),
)
export const finishSetupDone = defineAction(FINISH_SETUP_DONE)

// Signing out
export const PREPARE_LOGOUT = 'SESSION:PREPARE_LOGOUT'
export const PREPARE_LOGOUT_FAILED = 'SESSION:PREPARE_LOGOUT_FAILED'
export const FORCED_LOGOUT = 'SESSION:FORCED_LOGOUT'
export const INVALIDATE_SESSIONS_DONE = 'SESSION:INVALIDATE_SESSIONS_DONE'
export const LOGOUT = 'LOGOUT'

export const prepareLogout = defineAction(PREPARE_LOGOUT)
export const prepareLogoutFailed = defineAction(PREPARE_LOGOUT_FAILED)
/**
 * `refusedToken`: the session token that the service refused. A refusal that belongs to a token no
 * longer in use, or to one whose time has run out, signs nobody out.
 */
export const forcedLogout = defineAction(FORCED_LOGOUT, (refusedToken?: string | null) => ({
  refusedToken,
}))
export const invalidateSessionsDone = defineAction(INVALIDATE_SESSIONS_DONE)
export const logout = defineAction(LOGOUT)

/** What returns the session to its beginning; the app then starts up anew. */
export const SESSION_RESETS = [
  logout,
  invalidateSessionsDone,
  clearAccounts,
  loginFailed,
  changeServerUrl,
]
