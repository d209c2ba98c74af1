/*
 * Keeps the stored accounts with their tokens, and apart from them the pair of tokens in use. New
 * tokens go to the account first; the pair follows only through SET_ACTIVE_LOGIN, SWITCH_ACCOUNTS
 * or a restore of the whole state. Session actions also update names, pictures and suspensions
 * here, so the list stays in step with what the service reports. Logging out, changing the server
 * or clearing the accounts empties everything.
 */
import { createReducer } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'
import * as actions from './encryptedActions'
import {
  CHANGE_PROFILE_PICTURE_DONE,
  CHANGE_SERVER_URL,
  CLEAR_ACCOUNTS,
  LOGOUT,
  SET_COMPANY_SUSPENDED_STATUS,
  SWITCH_ACCOUNTS,
  WHO_AM_I_SUCCESS,
  type changeProfilePictureDone,
  type setCompanySuspendedStatus,
  type SwitchAccounts,
  type whoAmISuccess,
} from './sessionActions'
import type { EncryptedState } from './types'

/**
 * The null session token makes hydrateEncryptedCredentials read the key store for a signed-in
 * user, and the empty list keeps withCredentials from saving over what stands there.
 */
const INITIAL_STATE: EncryptedState = { sessionToken: null, employeeToken: null, myAccounts: [] }

/**
 * Inside the reducer this returns a draft, so writing to the result changes the state. A missing
 * id finds no account.
 */
const accountOf = (state: EncryptedState, employeeId?: number | null) =>
  state.myAccounts.find(({ employee }) => employee.id === employeeId)

const encryptedReducer = createReducer(INITIAL_STATE, builder =>
  builder
    .addCase(
      actions.SET_ENCRYPTED_DATA,
      (_state, { payload }: ReturnType<typeof actions.setEncryptedDataAction>) => payload,
    )
    .addCase(actions.ADD_ACCOUNTS, (state, { payload }: ReturnType<typeof actions.addAccounts>) => {
      // New accounts arrive before their tokens do, which createSession fills in one by one.
      state.myAccounts.push(...payload.accounts)
    })
    .addCase(actions.SET_ACCOUNTS, (state, { payload }: ReturnType<typeof actions.setAccounts>) => {
      state.myAccounts = payload.accounts
    })
    .addCase(
      actions.SET_EMPLOYEE_TOKEN_DATA,
      (state, { payload }: ReturnType<typeof actions.setEmployeeTokenData>) => {
        const account = accountOf(state, payload.employeeId)
        // Tokens of an employee who isn't in the list are dropped. That is why
        // getCredentialsForNewAccounts adds the accounts before it creates their tokens.
        if (!account) return
        account.employeeToken = payload.employeeToken
        account.employeeExpirationDate = payload.expirationDate
      },
    )
    .addCase(
      actions.SET_SESSION_TOKEN_DATA,
      (state, { payload }: ReturnType<typeof actions.setSessionTokenData>) => {
        const account = accountOf(state, payload.employeeId)
        if (!account) return
        // The token in use stays as it was, even for the active employee; refreshTokens puts
        // setActiveLogin afterwards for that.
        account.sessionToken = payload.sessionToken
        account.sessionExpirationDate = payload.expirationDate
      },
    )
    .addCase(
      actions.SET_ACTIVE_LOGIN,
      (state, { payload }: ReturnType<typeof actions.setActiveLogin>) => {
        state.sessionToken = payload.sessionToken
        state.employeeToken = payload.employeeToken
      },
    )
    .addCase(
      actions.SET_ORVIA_CONNECT_CREDENTIALS,
      (state, { payload }: ReturnType<typeof actions.setOrviaConnectCredentials>) => {
        state.orviaConnectCredentials = payload
      },
    )
    .addCase(SWITCH_ACCOUNTS, (state, { account }: SwitchAccounts) => {
      // The list isn't touched, so the account that is left keeps its tokens for a way back.
      state.sessionToken = account.sessionToken ?? ''
      state.employeeToken = account.employeeToken ?? ''
    })
    .addCase(WHO_AM_I_SUCCESS, (state, identity: ReturnType<typeof whoAmISuccess>) => {
      // Found by the id in the answer, not by the session's employee, so a late answer can't put
      // one person's name on another's account.
      const account = accountOf(state, identity.employeeId)
      if (!account) return
      account.company.companyName = identity.companyName ?? ''
      account.employee = {
        ...account.employee,
        firstName: identity.firstName ?? '',
        lastName: identity.lastName ?? '',
        email: identity.email ?? '',
        pictureId: identity.pictureId ?? 0,
        version: identity.employeeVersion ?? 0,
        isContact: identity.isContact ?? false,
      }
    })
    .addCase(
      CHANGE_PROFILE_PICTURE_DONE,
      (state, { payload }: ReturnType<typeof changeProfilePictureDone>) => {
        // A failed upload ends with the same action but no payload, and then nothing changes.
        const account = payload && accountOf(state, payload.id)
        if (!account) return
        account.employee.pictureId = payload.pictureId ?? 0
        account.employee.version = payload.version ?? 0
      },
    )
    .addCase(
      SET_COMPANY_SUSPENDED_STATUS,
      (state, { payload }: ReturnType<typeof setCompanySuspendedStatus>) => {
        // Goes through the whole list, as several accounts may belong to one company.
        for (const account of state.myAccounts)
          if (account.company.id === payload.companyId) account.isSuspended = payload.isSuspended
      },
    )
    .addCase(LOGOUT, () => INITIAL_STATE)
    .addCase(CHANGE_SERVER_URL, () => INITIAL_STATE)
    .addCase(CLEAR_ACCOUNTS, () => INITIAL_STATE),
)

export default encryptedReducer

export const getEncryptedState = ({ encrypted }: RootState) => encrypted
export const getSessionToken = ({ encrypted }: RootState) => encrypted.sessionToken
export const getEmployeeToken = ({ encrypted }: RootState) => encrypted.employeeToken
export const getMyAccounts = ({ encrypted }: RootState) => encrypted.myAccounts
export const selectOrviaConnectCredentials = ({ encrypted }: RootState) =>
  encrypted.orviaConnectCredentials
/**
 * State is replaced, not changed in place, so an account selected earlier lacks later tokens.
 * refreshTokens selects it again after createSession for that reason.
 */
export const selectAccount = ({ encrypted }: RootState, employeeId?: number | null) =>
  accountOf(encrypted, employeeId)
/** The stored account of the signed-in employee. */
export const selectActiveAccount = ({ encrypted, session }: RootState) =>
  accountOf(encrypted, session.employeeId)
