import * as actions from './settingsActions'
import reducer, { INITIAL_STATE, type SettingsState } from './settingsReducer'

test('a stored record gets the fields that came later, and keeps what it has', () => {
  const { allowSaveImage, ...older } = INITIAL_STATE
  const stored = { ...older, theme: 'dark', users: { 1: { allowGATracking: false } } } as const
  const filled = [1, 2]
    .map(actions.addUserSettingsIfMissing)
    .reduce(reducer, stored as unknown as SettingsState)
  expect(filled).toEqual({
    ...stored,
    allowSaveImage,
    users: { 1: { allowGATracking: false }, 2: { allowGATracking: true } },
  })
})

test('a logout forgets how the app was locked, and nothing else', () => {
  const used: SettingsState = {
    ...INITIAL_STATE,
    isBiometryEnabled: true,
    isPinCodeEnabled: true,
    securityOnboardingSeen: true,
    theme: 'dark',
    themeSetting: 'always-dark',
    allowSaveImage: false,
    approvalModuleLastTab: 'VoucherApprovals',
  }
  expect(reducer(used, { type: 'LOGOUT' })).toEqual({
    ...used,
    isBiometryEnabled: false,
    isPinCodeEnabled: false,
    securityOnboardingSeen: false,
  })
})
