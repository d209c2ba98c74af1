import { call } from 'typed-redux-saga'
import { requestDeviceSettingsOpen } from '@/modules/profile/store/settingsActions'
import { openAppSettings } from '@/platform/links'
import { onEvery } from '@/store/watch'

function* openDeviceSettings() {
  yield* call(openAppSettings)
}

export function* settingsSagas() {
  yield* onEvery(requestDeviceSettingsOpen, openDeviceSettings)
}
