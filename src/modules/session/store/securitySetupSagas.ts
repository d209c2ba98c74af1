import { Platform } from 'react-native'
import { call, put, select } from 'typed-redux-saga'
import type { TextKey } from '@/i18n/texts'
import * as settings from '@/modules/profile/store/settingsActions'
import type { BiometryType } from '@/native/LdgLocalAuthentication'
import { NavigationService } from '@/navigation/navigationService'
import { until } from '@/store/until'
import { onEvery } from '@/store/watch'
import { changeKeychain, credentialsInUse } from './keychain'
import { loginActions } from './loginSlice'
import { unlock } from './routingSagas'
import * as actions from './sessionActions'
import { getIsBiometryEnabled, getSupportedBiometryType } from './sessionSelectors'

export type PinSetupParams = {
  /** Biometry comes on with the new code. */
  enableBiometry: boolean
  /** Back to the settings, from where the code is changed. */
  skipSummary: boolean
  title?: TextKey
  description?: TextKey
}

export type SetupSummaryParams = { title?: TextKey; description: TextKey; error?: string }

const openPinSetup = (params: PinSetupParams) =>
  NavigationService.navigate('Onboarding', { screen: 'PinSetup', params })

const openSummary = (params: SetupSummaryParams) =>
  NavigationService.navigate('Onboarding', { screen: 'BiometryOnboardingSummary', params })

/** For the code that follows the choice of biometry, and that the phone falls back to. */
const createNonSkipablePincodeRouteParams = (
  biometryType: BiometryType,
  skipSummary: boolean,
): PinSetupParams => ({
  enableBiometry: true,
  skipSummary,
  ...(biometryType === 'FACE_ID'
    ? { title: 'FACE_ID_ACTIVATED_TITLE', description: 'FACE_ID_ACTIVATED_TEXT' }
    : { title: 'FINGERPRINT_ENABLED_TITLE', description: 'FINGERPRINT_ENABLED_TEXT' }),
})

function* handleSecurityIntro() {
  const biometryType = yield* select(getSupportedBiometryType)
  const isBiometryEnabled = yield* select(getIsBiometryEnabled)
  yield* put(settings.setTimesheetIntroSeen())
  if (biometryType && !isBiometryEnabled)
    NavigationService.navigate('Onboarding', { screen: 'BiometrySetup' })
  else openPinSetup({ enableBiometry: false, skipSummary: false })
}

function* handleBiometrySetupDone() {
  const biometryType = yield* select(getSupportedBiometryType)
  openPinSetup(createNonSkipablePincodeRouteParams(biometryType, false))
}

// oxlint-disable-next-line require-yield -- a saga like the others
function* handleBiometrySetupSkipped() {
  openPinSetup({ enableBiometry: false, skipSummary: false })
}

// oxlint-disable-next-line require-yield -- a saga like the others
function* handleSettingsPincodeActivation() {
  openPinSetup({ enableBiometry: false, skipSummary: true })
}

function* handleSettingsBiometryActivation() {
  const biometryType = yield* select(getSupportedBiometryType)
  openPinSetup(createNonSkipablePincodeRouteParams(biometryType, true))
}

function* navigateToSummaryScreen() {
  const biometryType = yield* select(getSupportedBiometryType)
  const summary = (): TextKey => {
    if (Platform.OS !== 'ios') return 'SECURITY_ONBOARDING_SUMMARY_BIOMETRIC'
    return biometryType === 'TOUCH_ID'
      ? 'SECURITY_ONBOARDING_SUMMARY_FINGERPRINT'
      : 'SECURITY_ONBOARDING_SUMMARY_FACE_ID'
  }
  const isBiometryEnabled = yield* select(getIsBiometryEnabled)
  openSummary({
    description: isBiometryEnabled ? summary() : 'SECURITY_ONBOARDING_SUMMARY_PIN_CODE',
  })
}

function* finishSetupError(failure: unknown) {
  yield* put(settings.disableBiometrySetting())
  openSummary({
    title: 'ERROR_UNEXPECTED_TITLE',
    description: 'ERROR_COULD_NOT_SAVE_PIN',
    error: JSON.stringify({ error: failure, message: String(failure) }),
  })
}

function* handlePincodeSetupDone({ payload }: ReturnType<typeof actions.pincodeSetupDone>) {
  const { pincode, skipSummary, enableBiometry } = payload
  try {
    const status = yield* call(changeKeychain, () => ({ pincode, ...credentialsInUse() }))
    yield* put(loginActions.setPincodeStatus(status))
  } catch (failure) {
    yield* finishSetupError(failure)
    return false
  }
  if (enableBiometry) yield* put(settings.enableBiometrySetting())
  yield* put(settings.enablePincodeSettingSucceeded())
  yield* put(settings.setSecurityOnboardingSeen())
  if (skipSummary)
    NavigationService.navigate('App', { screen: 'MyOverviewTab', params: { screen: 'Settings' } })
  else yield* navigateToSummaryScreen()
  return true
}

function* handleFinishSetupDone() {
  yield* put(settings.setSecurityOnboardingSeen())
  yield* unlock()
}

export function* securitySetupSagas() {
  yield* onEvery(actions.biometryIntro, handleSecurityIntro)
  yield* onEvery(actions.biometrySetupDone, handleBiometrySetupDone)
  yield* onEvery(actions.biometrySetupSkipped, handleBiometrySetupSkipped)
  yield* onEvery(actions.pincodeSetupDone, handlePincodeSetupDone)
  yield* onEvery(actions.finishSetupDone, until(actions.SESSION_RESETS, handleFinishSetupDone))
  yield* onEvery(settings.startPincodeActivation, handleSettingsPincodeActivation)
  yield* onEvery(settings.startBiometryActivation, handleSettingsBiometryActivation)
}
