import type { RootState } from '@/store/rootReducer'

/** The scheme in use. */
export const themeSelector = (state: RootState) => state.settings.theme
export const selectThemeSetting = (state: RootState) => state.settings.themeSetting ?? 'system'
export const isNotificationsEnabledSelector = (state: RootState) =>
  state.settings.isNotificationsEnabled ?? true
export const selectApprovalModuleLastTab = (state: RootState) =>
  state.settings.approvalModuleLastTab
export const selectHasEnteredForeground = (state: RootState) => state.settings.hasEnteredForeground
export const selectAllowSaveImage = (state: RootState) => state.settings.allowSaveImage ?? true
export const introSeenSelector = (state: RootState) => state.settings.timesheetIntroSeen
export const securityOnboardingSeenSelector = (state: RootState) =>
  state.settings.securityOnboardingSeen
export const biometrySelector = (state: RootState) => state.settings.isBiometryEnabled
export const resetPincodeSelector = (state: RootState) => state.settings.resetPincode
export const enableBiometrySelector = (state: RootState) =>
  state.settings.enableBiometryAfterPincodeReset
export const settingsForCurrentEmployeeSelector = ({ session, settings }: RootState) =>
  settings.users?.[session.employeeId ?? 0]
