import { call, delay, put, select } from 'typed-redux-saga'
import {
  hideNewVersionAvailableNotification,
  showNewVersionAvailableNotification,
} from '@/modules/notifications/store/notificationActions'
import { selectIsNewVersionAnnounced } from '@/modules/notifications/store/notificationsReducer'
import { NavigationService } from '@/navigation/navigationService'
import { device } from '@/platform/device'
import { fetchRemoteConfig, readRemoteFlag, readRemoteText } from '@/platform/remoteConfig'
import { logger } from '@/utils/logger'
import { setCurrentVersion, setLatestVersion } from './versionReducer'
import {
  compareVersions,
  createCurrentVersion,
  mapVersionToCurrentOS,
  showRequiredUpdateDialog,
  type RemoteVersionConfig,
} from './versions'

const TRIES = 5
const PAUSE = 2000

function published<Value>(value: Value | undefined): Value {
  if (value === undefined) throw new Error('The remote configuration names no versions')
  return value
}

async function checkForUpdates(): Promise<RemoteVersionConfig> {
  await fetchRemoteConfig()
  return {
    latestVersionAndroid: published(await readRemoteText('latest_version_android')),
    minVersionAndroid: published(await readRemoteText('min_version_android')),
    latestVersionIOS: published(await readRemoteText('latest_version_ios')),
    minVersionIOS: published(await readRemoteText('min_version_ios')),
    showOptionalUpdate: published(await readRemoteFlag('show_optional_update')),
  }
}

function* tryToCheckForUpdates() {
  for (let tries = 0; tries < TRIES; tries++) {
    try {
      return yield* call(checkForUpdates)
    } catch {
      yield* delay(PAUSE)
    }
  }
}

/** Compares the app's version with the published ones. It never fails. */
export function* checkRemoteConfig() {
  const remote = yield* tryToCheckForUpdates()
  if (!remote) return
  try {
    const versions = mapVersionToCurrentOS(remote)
    const currentVersion = createCurrentVersion(device.readableVersion)
    yield* put(setCurrentVersion(currentVersion))
    yield* put(setLatestVersion(versions))

    if (compareVersions(versions.latestVersion, currentVersion) > 0)
      yield* put(showNewVersionAvailableNotification())
    else if (yield* select(selectIsNewVersionAnnounced))
      yield* put(hideNewVersionAvailableNotification())

    if (showRequiredUpdateDialog(currentVersion, versions.minVersion))
      NavigationService.navigate('Update')
  } catch (failure) {
    logger.log.warning(new Error(`checkRemoteConfig failed: ${String(failure)}`))
  }
}
