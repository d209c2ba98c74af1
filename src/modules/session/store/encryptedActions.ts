import type { EncryptedState, LoginAccount, OrviaConnectCredentials } from './types'

export const SET_ENCRYPTED_DATA = 'ENCRYPTED:SET_ENCRYPTED_DATA'
export const ADD_ACCOUNTS = 'ENCRYPTED:ADD_ACCOUNTS'
export const SET_ACCOUNTS = 'ENCRYPTED:SET_ACCOUNTS'
export const SET_EMPLOYEE_TOKEN_DATA = 'ENCRYPTED:SET_EMPLOYEE_TOKEN_DATA'
export const SET_SESSION_TOKEN_DATA = 'ENCRYPTED:SET_SESSION_TOKEN_DATA'
export const SET_ACTIVE_LOGIN = 'ENCRYPTED:SET_ACTIVE_LOGIN'
export const SET_ORVIA_CONNECT_CREDENTIALS = 'ENCRYPTED:SET_ORVIA_CONNECT_CREDENTIALS'

export const setEncryptedDataAction = (payload: EncryptedState) =>
  ({ type: SET_ENCRYPTED_DATA, payload }) as const
export const addAccounts = (accounts: LoginAccount[]) =>
  ({ type: ADD_ACCOUNTS, payload: { accounts } }) as const
export const setAccounts = (accounts: LoginAccount[]) =>
  ({ type: SET_ACCOUNTS, payload: { accounts } }) as const
export const setEmployeeTokenData = (payload: {
  employeeId: number
  employeeToken: string
  expirationDate: string
}) => ({ type: SET_EMPLOYEE_TOKEN_DATA, payload }) as const
export const setSessionTokenData = (payload: {
  employeeId: number
  sessionToken: string
  expirationDate: string
}) => ({ type: SET_SESSION_TOKEN_DATA, payload }) as const
export const setActiveLogin = (payload: { sessionToken: string; employeeToken: string }) =>
  ({ type: SET_ACTIVE_LOGIN, payload }) as const
export const setOrviaConnectCredentials = (payload: OrviaConnectCredentials) =>
  ({ type: SET_ORVIA_CONNECT_CREDENTIALS, payload }) as const
