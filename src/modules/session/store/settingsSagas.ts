import { call } from 'typed-redux-saga'
import { OPEN_DEVICE_SETTINGS } from '@/modules/profile/store/settingsActions'
import { openAppSettings } from '@/platform/links'
import { onEvery } from '@/store/watch'

function* openDeviceSettings() {
  yield* call(openAppSettings)
}

export function* settingsSagas() {
  yield* onEvery(OPEN_DEVICE_SETTINGS, openDeviceSettings)
}
