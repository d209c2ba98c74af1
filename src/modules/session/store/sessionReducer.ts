import { createReducer } from '@reduxjs/toolkit'
import { config } from '@/config'
import { persisted } from '@/store/persisted'
import { SET_ENCRYPTED_DATA, type setEncryptedDataAction } from './encryptedActions'
import * as actions from './sessionActions'
import type { Identity, Language, SessionState } from './types'

type LanguageChangeBegun = {
  type: `${typeof actions.CHANGE_LANGUAGE_REQUESTED}/pending`
  meta: { arg: { selectedLanguage: Language } }
}

const NOBODY: Identity = {
  employeeId: null,
  companyId: null,
  companyName: '',
  companyType: 'UNKNOWN',
  firstName: '',
  lastName: '',
  email: '',
  pictureId: 0,
  employeeVersion: 0,
  isContact: false,
  language: 'no',
  employeePreferences: undefined,
}

export const INITIAL_STATE: SessionState = {
  ...NOBODY,
  languageLoading: false,
  serverUrl: config.SERVER_URL ?? '',
  isLoggedIn: false,
  supportedBiometryType: '',
  newAccounts: { loading: false, accounts: [] },
  enteredForegroundDate: null,
  isPasswordAsked: false,
  credentialsFetchingInProgress: false,
  switchAccountsInProgress: false,
  isPreparingLogout: false,
  isBootstrapAppDone: false,
  isCompanySuspended: false,
  isAppOppenedByNotification: false,
  isFinishedCheckingForNotifications: false,
  isUnlocked: false,
}

const NO_OFFER: SessionState['newAccounts'] = { loading: false, accounts: [] }

const identityOf = (state: Identity) =>
  Object.fromEntries(
    (Object.keys(NOBODY) as (keyof Identity)[]).map(key => [key, state[key]]),
  ) as Identity

function putBackFormerIdentity(state: SessionState) {
  // A stored record may hold less than these fields, or more than it should.
  Object.assign(state, identityOf({ ...state, ...state.formerIdentity }))
  delete state.formerIdentity
}

const signOut = (state: SessionState): SessionState => ({
  ...INITIAL_STATE,
  serverUrl: state.serverUrl,
  language: state.language,
  supportedBiometryType: state.supportedBiometryType,
  isPasswordAsked: state.isPasswordAsked,
})

export const sessionReducer = createReducer(INITIAL_STATE, builder =>
  builder
    .addCase(actions.BOOTSTRAP_APP, state => {
      // Nothing that was under way when the app was closed still is.
      state.languageLoading = false
      state.newAccounts.loading = false
      putBackFormerIdentity(state)
    })
    .addCase(actions.BOOTSTRAP_APP_DONE, state => {
      state.isBootstrapAppDone = true
    })
    .addCase(
      actions.APP_ENTERED_FOREGROUND,
      (state, { payload }: ReturnType<typeof actions.appEnteredForeground>) => {
        state.enteredForegroundDate = payload
      },
    )
    .addCase(
      actions.SET_SUPPORTED_BIOMETRY_TYPE,
      (state, { payload }: ReturnType<typeof actions.setSupportedBiometryType>) => {
        state.supportedBiometryType = payload
      },
    )
    .addCase(
      actions.SET_IS_APP_OPENED_BY_NOTIFICATION,
      (state, { payload }: ReturnType<typeof actions.setIsAppOppenedByNotification>) => {
        state.isAppOppenedByNotification = payload
        state.isFinishedCheckingForNotifications = true
      },
    )
    .addCase(
      SET_ENCRYPTED_DATA,
      (state, { serverUrl }: ReturnType<typeof setEncryptedDataAction>) => {
        state.serverUrl = serverUrl ?? state.serverUrl
      },
    )
    .addCase(actions.SET_LANGUAGE, (state, { payload }: ReturnType<typeof actions.setLanguage>) => {
      state.language = payload
    })
    .addCase(
      `${actions.CHANGE_LANGUAGE_REQUESTED}/pending`,
      (state, { meta }: LanguageChangeBegun) => {
        state.languageLoading = true
        state.language = meta.arg.selectedLanguage
      },
    )
    .addCase(`${actions.CHANGE_LANGUAGE_REQUESTED}/fulfilled`, state => {
      state.languageLoading = false
    })
    .addCase(`${actions.CHANGE_LANGUAGE_REQUESTED}/rejected`, state => {
      state.languageLoading = false
    })
    .addCase(
      actions.SET_COMPANY_SUSPENDED_STATUS,
      (state, { payload }: ReturnType<typeof actions.setCompanySuspendedStatus>) => {
        if (payload.companyId !== null && payload.companyId === state.companyId)
          state.isCompanySuspended = payload.isSuspended
      },
    )
    .addCase(
      actions.WHO_AM_I_SUCCESS,
      (state, identity: ReturnType<typeof actions.whoAmISuccess>) => {
        state.employeeId = identity.employeeId
        state.companyId = identity.companyId
        state.companyName = identity.companyName ?? ''
        state.companyType = identity.companyType ?? NOBODY.companyType
        state.firstName = identity.firstName ?? ''
        state.lastName = identity.lastName ?? ''
        state.email = identity.email ?? ''
        state.pictureId = identity.pictureId ?? 0
        state.employeeVersion = identity.employeeVersion ?? 0
        state.isContact = identity.isContact ?? false
        // One that the user has just chosen is on its way to the service.
        if (identity.language && !state.languageLoading)
          state.language = identity.language as Language
      },
    )
    .addCase(actions.RIGHTS_INFO_SUCCESS, state => {
      state.switchAccountsInProgress = false
      delete state.formerIdentity
    })
    .addCase(
      actions.EMPLOYEE_PREFERENCES_SUCCESS,
      (state, { payload }: ReturnType<typeof actions.setEmployeePrefferencesSuccessAction>) => {
        state.employeePreferences = payload
      },
    )
    .addCase(
      actions.CHANGE_PROFILE_PICTURE_DONE,
      (state, { payload }: ReturnType<typeof actions.changeProfilePictureDone>) => {
        if (payload?.id !== state.employeeId) return
        state.pictureId = payload.pictureId ?? 0
        state.employeeVersion = payload.version ?? 0
      },
    )
    .addCase(actions.ASK_FOR_PASSWORD, state => {
      state.isPasswordAsked = true
    })
    .addCase(actions.START_LOGIN, state => {
      state.newAccounts = { loading: true, accounts: [] }
    })
    .addCase(
      actions.GET_ACCOUNTS_FROM_SERVER,
      (state, { accounts }: ReturnType<typeof actions.setAccountsFromServer>) => {
        state.newAccounts = { loading: false, accounts }
      },
    )
    .addCase(
      actions.ACCOUNT_CHECK_PRESSED,
      (state, { payload }: ReturnType<typeof actions.handleAccountCheckPressed>) => {
        const account = state.newAccounts.accounts.find(({ employee }) => employee.id === payload)
        // A suspended account may be ticked when it is offered; it can only be given up.
        if (account) account.selected = !account.selected && !account.isSuspended
      },
    )
    .addCase(actions.START_CREDENTIAL_CREATION, state => {
      state.credentialsFetchingInProgress = true
    })
    .addCase(actions.CREDENTIAL_CREATION_FAILED, state => {
      state.credentialsFetchingInProgress = false
    })
    .addCase(actions.CREDENTIAL_CREATION_SUCCESS, state => {
      state.newAccounts = NO_OFFER
      state.credentialsFetchingInProgress = false
      state.isPasswordAsked = false
      state.isLoggedIn = true
    })
    .addCase(actions.AUTHENTICATION_FAILED, state => {
      state.newAccounts = NO_OFFER
      // The browser would sign the same person on again without a question.
      if (!state.isLoggedIn) state.isPasswordAsked = true
    })
    .addCase(
      actions.chooseAccount.type,
      (state, { account }: ReturnType<typeof actions.chooseAccount>) => {
        state.chosenEmployeeId = account.employee.id
      },
    )
    .addCase(actions.dropChoice.type, state => {
      delete state.chosenEmployeeId
    })
    .addCase(actions.SWITCH_ACCOUNTS, (state, { account, end }: actions.SwitchAccounts) => {
      delete state.chosenEmployeeId
      state.switchAccountsInProgress = !end
      state.isCompanySuspended = false
      state.languageLoading = false
      if (end === 'undone') return putBackFormerIdentity(state)
      if (end === 'kept') delete state.formerIdentity
      // Of several switches in a row, the first one left a complete account.
      else state.formerIdentity ??= identityOf(state)
      state.employeeId = account.employee.id
      state.firstName = ''
      state.lastName = ''
      state.companyName = ''
      state.email = ''
      // A language chosen now must not be saved in the other account's record.
      delete state.employeePreferences
      // Asked for with the new account's token, the old picture would only be refused.
      state.pictureId = 0
    })
    .addCase(actions.SET_UNLOCKED, (state, { payload }: ReturnType<typeof actions.setUnlocked>) => {
      state.isUnlocked = payload
      delete state.chosenEmployeeId
    })
    .addCase(actions.PREPARE_LOGOUT, state => {
      state.isPreparingLogout = true
    })
    .addCase(actions.PREPARE_LOGOUT_FAILED, state => {
      state.isPreparingLogout = false
    })
    .addCase(actions.LOGOUT, signOut)
    .addCase(actions.INVALIDATE_SESSIONS_DONE, signOut)
    .addCase(actions.CLEAR_ACCOUNTS, signOut)
    .addCase(actions.LOGIN_FAILED, ({ serverUrl }) => ({ ...INITIAL_STATE, serverUrl }))
    .addCase(
      actions.CHANGE_SERVER_URL,
      (_state, { payload }: ReturnType<typeof actions.changeServerUrl>) => ({
        ...INITIAL_STATE,
        serverUrl: payload,
      }),
    ),
)

/** These begin anew with every start. */
export const UNSTORED = [
  'chosenEmployeeId',
  'credentialsFetchingInProgress',
  'switchAccountsInProgress',
  'isPreparingLogout',
  'isBootstrapAppDone',
  'isCompanySuspended',
  'isAppOppenedByNotification',
  'isFinishedCheckingForNotifications',
  'isUnlocked',
] as const satisfies (keyof SessionState)[]

export default persisted({ key: 'session', blacklist: [...UNSTORED] }, sessionReducer)
