/*
 * Defines the actions that fill and change the encrypted slice, from the whole state down to the
 * tokens of one account. Sagas put them and the reducer matches them by their type strings. Those
 * that change the accounts or tokens also make encryptedSagas.ts save to the key store;
 * setEncryptedDataAction and setOrviaConnectCredentials don't.
 */
import { defineAction } from '@/store/defineAction'
import type { EncryptedState, LoginAccount, OrviaConnectCredentials } from './types'

export const SET_ENCRYPTED_DATA = 'ENCRYPTED:SET_ENCRYPTED_DATA'
export const ADD_ACCOUNTS = 'ENCRYPTED:ADD_ACCOUNTS'
export const SET_ACCOUNTS = 'ENCRYPTED:SET_ACCOUNTS'
export const SET_EMPLOYEE_TOKEN_DATA = 'ENCRYPTED:SET_EMPLOYEE_TOKEN_DATA'
export const SET_SESSION_TOKEN_DATA = 'ENCRYPTED:SET_SESSION_TOKEN_DATA'
export const SET_ACTIVE_LOGIN = 'ENCRYPTED:SET_ACTIVE_LOGIN'
export const SET_ORVIA_CONNECT_CREDENTIALS = 'ENCRYPTED:SET_ORVIA_CONNECT_CREDENTIALS'

/**
 * The address stands beside the payload because the reducer takes the payload as its entire new
 * state.
 */
export const setEncryptedDataAction = defineAction(
  SET_ENCRYPTED_DATA,
  (payload: EncryptedState, serverUrl?: string) => ({ payload, serverUrl }),
)
export const addAccounts = defineAction(ADD_ACCOUNTS, (accounts: LoginAccount[]) => ({
  payload: { accounts },
}))
export const setAccounts = defineAction(SET_ACCOUNTS, (accounts: LoginAccount[]) => ({
  payload: { accounts },
}))
export const setEmployeeTokenData = defineAction(
  SET_EMPLOYEE_TOKEN_DATA,
  (payload: { employeeId: number; employeeToken: string; expirationDate: string }) => ({ payload }),
)
export const setSessionTokenData = defineAction(
  SET_SESSION_TOKEN_DATA,
  (payload: { employeeId: number; sessionToken: string; expirationDate: string }) => ({ payload }),
)
/**
 * Asks for just the two tokens, so refreshTokens can pass a whole account once hasTokens has
 * confirmed both.
 */
export const setActiveLogin = defineAction(
  SET_ACTIVE_LOGIN,
  (payload: { sessionToken: string; employeeToken: string }) => ({ payload }),
)
export const setOrviaConnectCredentials = defineAction(
  SET_ORVIA_CONNECT_CREDENTIALS,
  (payload: OrviaConnectCredentials) => ({ payload }),
)
