import type { Action } from '@reduxjs/toolkit'
import { tellNetworkOut } from '@/api/contact'
import { errorAlertService } from '@/api/errorAlertService'
import { config } from '@/config'
import { authorize, CONNECT_REDIRECT_URL, SignOnError, type SignOnConfig } from '@/platform/signOn'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { dispatch } from '@/store/handle'
import { runAction } from '@/store/watch'
import { tellOfSilentKeyStore } from './alerts'
import { getMyAccounts } from './encryptedReducer'
import { tryPincode } from './keychain'
import { loginActions } from './loginSlice'
import { fetchIsSuspended, fetchPreferences, saveLanguage } from './requests'
import * as actions from './sessionActions'
import { getSession } from './sessionSelectors'
import type { Language } from './types'

const scopes = config.CONNECT_SCOPES?.split(',') ?? []

/** An empty address counts as none. */
const getAuthConfig = (email?: string, prompt?: Record<string, string>): SignOnConfig => ({
  issuer: config.CONNECT_ISSUER ?? '',
  clientId: config.CONNECT_CLIENT_ID ?? '',
  redirectUrl: CONNECT_REDIRECT_URL,
  scopes,
  additionalParameters: { ...(email && { login_hint: email }), ...prompt },
})

let isSigningOn = false

type SignOnResult = { isDone: boolean; failure?: unknown }

/**
 * Lets the user sign on in the browser, then does what it was for. There is one at a time: a second
 * page would end the first as failed.
 */
async function signOn(signOnConfig: SignOnConfig, next: Action): Promise<SignOnResult> {
  if (isSigningOn) return { isDone: false }
  isSigningOn = true
  try {
    // The browser allows its page only right after the press, so nothing may be waited for here.
    const credentials = await authorize(signOnConfig)
    await runAction(actions.signedOn(credentials))
    // Until this has ended the button stays busy, or the user would sign on once more.
    return { isDone: await runAction(next) }
  } catch (failure) {
    dispatch(loginActions.connectLoginFailed())
    // What the user did on the page needs no words; a press that opens none does.
    if (!(failure instanceof SignOnError)) tellNetworkOut()
    return { isDone: false, failure }
  } finally {
    isSigningOn = false
  }
}

const loginUsingConnect = createAppAsyncThunk(
  'SESSION_LOGIN_USING_CONNECT',
  async (email: string | undefined, { getState }) => {
    const prompt = getSession(getState()).isPasswordAsked ? { prompt: 'login' } : undefined
    await signOn(getAuthConfig(email, prompt), actions.loginUser())
  },
)

type Renewal = { email: string; employeeId: number }

const refreshTokensUsingConnect = createAppAsyncThunk(
  'SESSION_REFRESH_TOKENS_USING_CONNECT',
  async ({ email, employeeId }: Renewal) => {
    await signOn(getAuthConfig(email), actions.refreshTokens(employeeId))
  },
)

/** Asks for the password even of somebody whom the sign-on service still knows. */
const PASSWORD_ONLY = { prompt: 'login', acr_values: 'urn:idp:orviaconnect:method:pwd' }

/** True when it was the account's owner, who alone is given new tokens for it. */
const loginWithPasswordRecheck = createAppAsyncThunk(
  'LOGIN_WITH_PASSWORD_RECHECK',
  async ({ email, employeeId, isFallbackLogin }: Renewal & { isFallbackLogin: boolean }) => {
    const { isDone, failure } = await signOn(
      getAuthConfig(email, PASSWORD_ONLY),
      actions.refreshTokens(employeeId),
    )
    // A service out of reach has refused nobody: the app stays locked, and the user can try again.
    if (!isFallbackLogin || !(failure instanceof SignOnError)) return isDone
    // Else the browser, which still knows the owner, would let whoever this is in again.
    dispatch(actions.askForPassword())
    dispatch(actions.forcedLogout())
    return false
  },
)

const loginWithPincode = createAppAsyncThunk(
  'LOGIN_WITH_PINCODE',
  async (pincode: string, { rejectWithValue }) => {
    const { isRight, status } = await tryPincode(pincode).catch(async (failure: unknown) => {
      await tellOfSilentKeyStore()
      throw failure
    })
    dispatch(loginActions.setPincodeStatus(status))
    return isRight || rejectWithValue(false)
  },
)

type LanguageChange = { selectedLanguage: Language; previousLanguage: Language }

/** The chosen language shows at once, and goes when the service didn't take it. */
const requestChangeLanguage = createAppAsyncThunk(
  actions.CHANGE_LANGUAGE_REQUESTED,
  async ({ selectedLanguage, previousLanguage }: LanguageChange, { getState }) => {
    const { employeeId, employeePreferences } = getState().session
    try {
      let id = employeePreferences?.id
      if (!id) {
        const preferences = await fetchPreferences()
        dispatch(actions.setEmployeePrefferencesSuccessAction(preferences))
        id = preferences.id
      }
      if (!id) return undefined
      await saveLanguage(id, employeeId, selectedLanguage)
      return selectedLanguage
    } catch (failure) {
      errorAlertService.onDismiss(() => dispatch(actions.setLanguage(previousLanguage)))
      throw failure
    }
  },
)

const checkSuspendedCompany = createAppAsyncThunk(
  actions.CHECK_SUSPENDED_COMPANY,
  async (companyId: number, { getState }) => {
    const account = getMyAccounts(getState()).find(({ company }) => company.id === companyId)
    if (!account?.sessionToken) return
    const isSuspended = await fetchIsSuspended(account.sessionToken)
    if (isSuspended !== undefined)
      dispatch(actions.setCompanySuspendedStatus(companyId, isSuspended))
  },
)

export const sessionThunks = {
  loginUsingConnect,
  refreshTokensUsingConnect,
  loginWithPasswordRecheck,
  loginWithPincode,
  requestChangeLanguage,
  checkSuspendedCompany,
}
