import type { RootState } from '@/store/rootReducer'

export const getSession = ({ session }: RootState) => session

// Who is signed in
export const getEmployeeId = ({ session }: RootState) => session.employeeId
export const getCompanyId = ({ session }: RootState) => session.companyId
export const selectCompanyName = ({ session }: RootState) => session.companyName
export const selectCompanyType = ({ session }: RootState) => session.companyType
export const getFirstName = ({ session }: RootState) => session.firstName
export const getLastName = ({ session }: RootState) => session.lastName
export const getEmail = ({ session }: RootState) => session.email
export const getProfilePictureId = ({ session }: RootState) => session.pictureId
export const getEmployeeVersion = ({ session }: RootState) => session.employeeVersion
export const selectIsContact = ({ session }: RootState) => session.isContact
export const selectIsFilterOnProjectParticipant = ({ session }: RootState) =>
  session.employeePreferences?.filterOnProjectParticipant

// The app and the phone
export const getLanguage = ({ session }: RootState) => session.language
export const selectLoadingLanguage = ({ session }: RootState) => session.languageLoading
export const getServerUrl = ({ session }: RootState) => session.serverUrl
export const getSupportedBiometryType = ({ session }: RootState) => session.supportedBiometryType
export const getForegroundDate = ({ session }: RootState) => session.enteredForegroundDate
export const selectIsBootstrapAppDone = ({ session }: RootState) => session.isBootstrapAppDone
export const selectIsCompanySuspended = ({ session }: RootState) => session.isCompanySuspended
export const selectIsAppOppenedByNotification = ({ session }: RootState) =>
  session.isAppOppenedByNotification
export const selectIsFinishedCheckingForNotifications = ({ session }: RootState) =>
  session.isFinishedCheckingForNotifications

// How far a sign-in, a switch or a logout has come
export const getIsLoggedIn = ({ session }: RootState) => session.isLoggedIn
export const selectNewAccounts = ({ session }: RootState) => session.newAccounts
export const selectIsLoadingAccounts = ({ session }: RootState) => session.newAccounts.loading
export const selectCredentialsFetchingInProgress = ({ session }: RootState) =>
  session.credentialsFetchingInProgress
export const selectChosenEmployeeId = ({ session }: RootState) => session.chosenEmployeeId
export const selectSwitchAccountsInProgress = ({ session }: RootState) =>
  session.switchAccountsInProgress
export const selectIsPreparingLogout = ({ session }: RootState) => session.isPreparingLogout

/**
 * Somebody is signed in, but has not shown yet that they are the one: until the right PIN code, the
 * phone's biometry, a renewed sign-on or the end of the first set-up, nothing leads into the tabs.
 */
export const selectIsLocked = ({ session }: RootState) => session.isLoggedIn && !session.isUnlocked

// The settings' share in the lock
export const getIsBiometryEnabled = ({ settings }: RootState) => settings.isBiometryEnabled
export const getIsPincodeEnabled = ({ settings }: RootState) => settings.isPinCodeEnabled
export const getResetPincode = ({ settings }: RootState) => settings.resetPincode
export const getSecurityOnboardingseen = ({ settings }: RootState) =>
  settings.securityOnboardingSeen
