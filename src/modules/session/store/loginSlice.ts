import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'

/** After so many wrong PIN codes only the password helps. */
export const PINCODE_ATTEMPTS = 5

export type PincodeStatus = {
  /** False until the user has chosen a code, for one when the app was closed during the set-up. */
  isSet: boolean
  /** Wrong codes since the last unlock, those before a restart included. */
  wrongCount: number
}

type LoginState = {
  isLoggingInUsingConnect: boolean
  isConnectLoginFailed: boolean
  isLoginFromWeb: boolean
  isRecheckingPassword: boolean
  pincode: PincodeStatus
}

const initialState: LoginState = {
  isLoggingInUsingConnect: false,
  isConnectLoginFailed: false,
  isLoginFromWeb: false,
  isRecheckingPassword: false,
  pincode: { isSet: true, wrongCount: 0 },
}

const begin = (state: LoginState) => {
  state.isLoggingInUsingConnect = true
  state.isConnectLoginFailed = false
}
const end = (state: LoginState) => {
  state.isLoggingInUsingConnect = false
}
const beginRecheck = (state: LoginState) => {
  state.isRecheckingPassword = true
}
const endRecheck = (state: LoginState) => {
  state.isRecheckingPassword = false
}

const loginSlice = createSlice({
  name: 'login',
  initialState,
  reducers: {
    connectLoginFailed: state => {
      state.isConnectLoginFailed = true
    },
    setLoginFromWeb: (state, { payload }: PayloadAction<boolean>) => {
      state.isLoginFromWeb = payload
    },
    setPincodeStatus: (state, { payload }: PayloadAction<PincodeStatus>) => {
      state.pincode = payload
    },
  },
  extraReducers: builder =>
    builder
      .addCase('SESSION_LOGIN_USING_CONNECT/pending', begin)
      .addCase('SESSION_LOGIN_USING_CONNECT/fulfilled', end)
      .addCase('SESSION_LOGIN_USING_CONNECT/rejected', end)
      .addCase('SESSION_REFRESH_TOKENS_USING_CONNECT/pending', begin)
      .addCase('SESSION_REFRESH_TOKENS_USING_CONNECT/fulfilled', end)
      .addCase('SESSION_REFRESH_TOKENS_USING_CONNECT/rejected', end)
      .addCase('LOGIN_WITH_PASSWORD_RECHECK/pending', beginRecheck)
      .addCase('LOGIN_WITH_PASSWORD_RECHECK/fulfilled', endRecheck)
      .addCase('LOGIN_WITH_PASSWORD_RECHECK/rejected', endRecheck),
})

export const { reducer: loginReducer, actions: loginActions } = loginSlice

export const selectIsLoggingInUsingConnect = ({ login }: RootState) => login.isLoggingInUsingConnect
export const selectIsConnectLoginFailed = ({ login }: RootState) => login.isConnectLoginFailed
export const selectIsLoginFromWeb = ({ login }: RootState) => login.isLoginFromWeb
export const selectIsRecheckingPassword = ({ login }: RootState) => login.isRecheckingPassword
export const selectIsPincodeSet = ({ login }: RootState) => login.pincode.isSet
export const selectWrongPincodeCount = ({ login }: RootState) => login.pincode.wrongCount
/** No PIN code can unlock the app, and biometry neither: only signing in with the password can. */
export const selectIsPasswordRequired = ({ login: { pincode } }: RootState) =>
  !pincode.isSet || pincode.wrongCount >= PINCODE_ATTEMPTS
