import { defineAction } from '@/store/defineAction'

export type ThemeSetting = 'always-light' | 'always-dark' | 'system'
export type ColorScheme = 'light' | 'dark'
export type ApprovalTab = 'TravelExpenseApprovals' | 'VoucherApprovals'

export const ADD_USER_SETTINGS_IF_MISSING = 'SETTINGS:ADD_USER_SETTINGS_IF_MISSING'
export const SET_TIMESHEET_INTRO_SEEN = 'SETTINGS:SET_TIMESHEET_INTRO_SEEN'
export const ENABLE_BIOMETRY_SETTING = 'SETTINGS:ENABLE_BIOMETRY_SETTING'
export const DISABLE_BIOMETRY_SETTING = 'SETTINGS:DISABLE_BIOMETRY_SETTING'
export const ENABLE_PINCODE_SETTING_SUCCEEDED = 'SETTINGS:ENABLE_PINCODE_SETTING_SUCCEEDED'
export const SET_SECURITY_ONBOARDING_SEEN = 'SETTINGS:SET_SECURITY_ONBOARDING_SEEN'
export const ENABLE_BIOMETRY_REQUESTED = 'SETTINGS:ENABLE_BIOMETRY_REQUESTED'
export const ENABLE_PINCODE_REQUESTED = 'SETTINGS:ENABLE_PINCODE_REQUESTED'
export const SET_RESET_PINCODE = 'SETTINGS:SET_RESET_PINCODE'
export const SET_ENABLE_BIOMETRY_AFTER_PINCODE_RESET =
  'SETTINGS:SET_ENABLE_BIOMETRY_AFTER_PINCODE_RESET'
export const CHECK_NOTIFICATIONS_PERMISION = 'SETTINGS:CHECK_NOTIFICATIONS_PERMISION'
export const CHECK_NOTIFICATIONS_PERMISION_DONE = 'SETTINGS:CHECK_NOTIFICATIONS_PERMISION_DONE'
export const OPEN_DEVICE_SETTINGS = 'SETTINGS:OPEN_DEVICE_SETTINGS'
export const CLOSE_DEVICE_SETTINGS = 'SETTINGS:CLOSE_DEVICE_SETTINGS'
export const CHANGE_ALLOW_SAVE_IMAGE = 'SETTINGS:CHANGE_ALLOW_SAVE_IMAGE'
export const SET_THEME = 'SETTINGS:SET_THEME'
export const SET_APPROVAL_MODULE_LAST_TAB = 'NAVIGATION:SET_APPROVAL_MODULE_LAST_TAB'
export const CLEAR_ENTERED_FROM_FOREGROUND = 'SETTINGS:CLEAR_ENTERED_FROM_FOREGROUND'

export const addUserSettingsIfMissing = defineAction(
  ADD_USER_SETTINGS_IF_MISSING,
  (employeeId: number) => ({ employeeId }),
)
export const setTimesheetIntroSeen = defineAction(SET_TIMESHEET_INTRO_SEEN)

export const enableBiometrySetting = defineAction(ENABLE_BIOMETRY_SETTING)
export const disableBiometrySetting = defineAction(DISABLE_BIOMETRY_SETTING)
/** Asks the security set-up for a PIN code first; biometry comes with it. */
export const startBiometryActivation = defineAction(ENABLE_BIOMETRY_REQUESTED)
export const startPincodeActivation = defineAction(ENABLE_PINCODE_REQUESTED)
export const enablePincodeSettingSucceeded = defineAction(ENABLE_PINCODE_SETTING_SUCCEEDED)
export const setSecurityOnboardingSeen = defineAction(SET_SECURITY_ONBOARDING_SEEN)
export const setResetPincode = defineAction(SET_RESET_PINCODE, (resetPincode: boolean) => ({
  resetPincode,
}))
export const setEnableBiometryAfterPincodeReset = defineAction(
  SET_ENABLE_BIOMETRY_AFTER_PINCODE_RESET,
  (enableBiometryAfterPincodeReset: boolean) => ({ enableBiometryAfterPincodeReset }),
)

export const checkNotificationsPermission = defineAction(CHECK_NOTIFICATIONS_PERMISION)
export const checkNotificationsPermissionDone = defineAction(
  CHECK_NOTIFICATIONS_PERMISION_DONE,
  (payload: boolean) => ({ payload }),
)
export const requestDeviceSettingsOpen = defineAction(
  OPEN_DEVICE_SETTINGS,
  (permission: string) => ({ permission }),
)
export const requestDeviceSettingsClose = defineAction(CLOSE_DEVICE_SETTINGS)

export const changeAllowSaveImage = defineAction(CHANGE_ALLOW_SAVE_IMAGE)
export const setTheme = defineAction(
  SET_THEME,
  (themeSetting: ThemeSetting, colorScheme: ColorScheme) => ({
    payload: { themeSetting, colorScheme },
  }),
)
export const setApprovalModuleLastTab = defineAction(
  SET_APPROVAL_MODULE_LAST_TAB,
  (payload: ApprovalTab) => ({ payload }),
)
export const clearEnteredFromForeground = defineAction(CLEAR_ENTERED_FROM_FOREGROUND)

/** The language is the session's; only the command stands here, beside the other settings. */
export const setLanguage = defineAction('SESSION:SET_LANGUAGE', (payload: 'no' | 'en') => ({
  payload,
}))
