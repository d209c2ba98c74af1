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

export const addUserSettingsIfMissing = (employeeId: number) =>
  ({ type: ADD_USER_SETTINGS_IF_MISSING, employeeId }) as const
export const setTimesheetIntroSeen = () => ({ type: SET_TIMESHEET_INTRO_SEEN }) as const

export const enableBiometrySetting = () => ({ type: ENABLE_BIOMETRY_SETTING }) as const
export const disableBiometrySetting = () => ({ type: DISABLE_BIOMETRY_SETTING }) as const
/** Asks the security set-up for a PIN code first; biometry comes with it. */
export const startBiometryActivation = () => ({ type: ENABLE_BIOMETRY_REQUESTED }) as const
export const startPincodeActivation = () => ({ type: ENABLE_PINCODE_REQUESTED }) as const
export const enablePincodeSettingSucceeded = () =>
  ({ type: ENABLE_PINCODE_SETTING_SUCCEEDED }) as const
export const setSecurityOnboardingSeen = () => ({ type: SET_SECURITY_ONBOARDING_SEEN }) as const
export const setResetPincode = (resetPincode: boolean) =>
  ({ type: SET_RESET_PINCODE, resetPincode }) as const
export const setEnableBiometryAfterPincodeReset = (enableBiometryAfterPincodeReset: boolean) =>
  ({ type: SET_ENABLE_BIOMETRY_AFTER_PINCODE_RESET, enableBiometryAfterPincodeReset }) as const

export const checkNotificationsPermission = () => ({ type: CHECK_NOTIFICATIONS_PERMISION }) as const
export const checkNotificationsPermissionDone = (payload: boolean) =>
  ({ type: CHECK_NOTIFICATIONS_PERMISION_DONE, payload }) as const
export const requestDeviceSettingsOpen = (permission: string) =>
  ({ type: OPEN_DEVICE_SETTINGS, permission }) as const
export const requestDeviceSettingsClose = () => ({ type: CLOSE_DEVICE_SETTINGS }) as const

export const changeAllowSaveImage = () => ({ type: CHANGE_ALLOW_SAVE_IMAGE }) as const
export const setTheme = (themeSetting: ThemeSetting, colorScheme: ColorScheme) =>
  ({ type: SET_THEME, payload: { themeSetting, colorScheme } }) as const
export const setApprovalModuleLastTab = (payload: ApprovalTab) =>
  ({ type: SET_APPROVAL_MODULE_LAST_TAB, payload }) as const
export const clearEnteredFromForeground = () => ({ type: CLEAR_ENTERED_FROM_FOREGROUND }) as const

/** The language is the session's; only the command stands here, beside the other settings. */
export const setLanguage = (payload: 'no' | 'en') =>
  ({ type: 'SESSION:SET_LANGUAGE', payload }) as const
