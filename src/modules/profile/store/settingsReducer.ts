import { createReducer } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import * as actions from './settingsActions'

type UserSettings = { allowGATracking: boolean }

export type SettingsState = {
  isBiometryEnabled: boolean
  isPinCodeEnabled: boolean
  isNotificationsEnabled: boolean
  resetPincode: boolean
  /** Biometry comes back on with the new PIN code. */
  enableBiometryAfterPincodeReset: boolean
  timesheetIntroSeen: boolean
  securityOnboardingSeen: boolean
  /** The scheme in use; "default" until start-up has applied one, and drawn as light. */
  theme: 'default' | actions.ColorScheme
  users: Record<number, UserSettings>
  isDeviceSettingsOpened: boolean
  requestedPermission: string
  themeSetting: actions.ThemeSetting
  approvalModuleLastTab: actions.ApprovalTab
  allowSaveImage: boolean
  /** The app came to the front since the notification bell last played. */
  hasEnteredForeground: boolean
}

export const INITIAL_STATE: SettingsState = {
  isBiometryEnabled: false,
  isPinCodeEnabled: false,
  isNotificationsEnabled: true,
  resetPincode: false,
  enableBiometryAfterPincodeReset: false,
  timesheetIntroSeen: false,
  securityOnboardingSeen: false,
  theme: 'default',
  users: {},
  isDeviceSettingsOpened: false,
  requestedPermission: '',
  themeSetting: 'system',
  approvalModuleLastTab: 'TravelExpenseApprovals',
  allowSaveImage: true,
  hasEnteredForeground: false,
}

/** A case that gives some of the settings these values. */
const set = (change: Partial<SettingsState>) => (state: Restored<SettingsState>) => ({
  ...state,
  ...change,
})

const reducer = createReducer<Restored<SettingsState>>(INITIAL_STATE, builder =>
  builder
    .addCase(actions.ENABLE_BIOMETRY_SETTING, set({ isBiometryEnabled: true }))
    .addCase(actions.DISABLE_BIOMETRY_SETTING, set({ isBiometryEnabled: false }))
    .addCase(actions.ENABLE_PINCODE_SETTING_SUCCEEDED, set({ isPinCodeEnabled: true }))
    .addCase(actions.SET_TIMESHEET_INTRO_SEEN, set({ timesheetIntroSeen: true }))
    .addCase(actions.SET_SECURITY_ONBOARDING_SEEN, set({ securityOnboardingSeen: true }))
    .addCase(
      actions.ADD_USER_SETTINGS_IF_MISSING,
      (state, { employeeId }: ReturnType<typeof actions.addUserSettingsIfMissing>) => ({
        // A record restored from the device lacks the fields that came with later versions.
        ...INITIAL_STATE,
        ...state,
        users: {
          ...state.users,
          [employeeId]: { allowGATracking: true, ...state.users?.[employeeId] },
        },
      }),
    )
    .addCase(
      actions.SET_RESET_PINCODE,
      (state, action: ReturnType<typeof actions.setResetPincode>) => {
        state.resetPincode = action.resetPincode
      },
    )
    .addCase(
      actions.SET_ENABLE_BIOMETRY_AFTER_PINCODE_RESET,
      (state, action: ReturnType<typeof actions.setEnableBiometryAfterPincodeReset>) => {
        state.enableBiometryAfterPincodeReset = action.enableBiometryAfterPincodeReset
      },
    )
    .addCase(
      actions.CHECK_NOTIFICATIONS_PERMISION_DONE,
      (state, { payload }: ReturnType<typeof actions.checkNotificationsPermissionDone>) => {
        state.isNotificationsEnabled = payload
      },
    )
    .addCase(
      actions.OPEN_DEVICE_SETTINGS,
      (state, { permission }: ReturnType<typeof actions.requestDeviceSettingsOpen>) => {
        state.isDeviceSettingsOpened = true
        state.requestedPermission = permission
      },
    )
    .addCase(
      actions.CLOSE_DEVICE_SETTINGS,
      set({ isDeviceSettingsOpened: false, requestedPermission: '' }),
    )
    .addCase(actions.CHANGE_ALLOW_SAVE_IMAGE, state => {
      state.allowSaveImage = !(state.allowSaveImage ?? true)
    })
    .addCase(
      'LOGOUT',
      set({ isBiometryEnabled: false, isPinCodeEnabled: false, securityOnboardingSeen: false }),
    )
    .addCase(actions.SET_THEME, (state, { payload }: ReturnType<typeof actions.setTheme>) => {
      state.themeSetting = payload.themeSetting
      state.theme = payload.colorScheme
    })
    .addCase(
      actions.SET_APPROVAL_MODULE_LAST_TAB,
      (state, { payload }: ReturnType<typeof actions.setApprovalModuleLastTab>) => {
        state.approvalModuleLastTab = payload
      },
    )
    .addCase('ENTERED_FOREGROUND', set({ hasEnteredForeground: true }))
    .addCase('SESSION:BOOTSTRAP_APP', set({ hasEnteredForeground: true }))
    .addCase(actions.CLEAR_ENTERED_FROM_FOREGROUND, set({ hasEnteredForeground: false })),
)

export default reducer
