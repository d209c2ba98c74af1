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
