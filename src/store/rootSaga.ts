/*
 * Starts the app's long-running sagas and handles each return to the foreground. The root saga
 * forks the app state watcher first and the feature families after it. The watcher pulls states
 * from a channel one at a time and runs comeToFront to its end before it takes the next.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { buffers, eventChannel } from 'redux-saga'
import { call, fork, put, select, take } from 'typed-redux-saga'
import {
  getNumberOfUnreadNotifications,
  notificationHistorySagas,
} from '@/modules/notifications/store/notificationHistorySagas'
import { notificationsSagas } from '@/modules/notifications/store/notificationsSagas'
import { disableBiometrySetting } from '@/modules/profile/store/settingsActions'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import { encryptedSagas } from '@/modules/session/store/encryptedSagas'
import { externalLinkingSagas } from '@/modules/session/store/externalLinkingSagas'
import { securitySetupSagas } from '@/modules/session/store/securitySetupSagas'
import {
  appEnteredForeground,
  changeServerUrl,
  setSupportedBiometryType,
} from '@/modules/session/store/sessionActions'
import { sessionSagas } from '@/modules/session/store/sessionSagas'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { settingsSagas } from '@/modules/session/store/settingsSagas'
import { setupSagas } from '@/modules/session/store/setupSagas'
import { LdgLocalAuthentication } from '@/native/LdgLocalAuthentication'
import { NavigationService } from '@/navigation/navigationService'
import { logger } from '@/utils/logger'
import { onEvery } from './watch'

/** The platform's app states as they come; of several that wait, the last one counts. */
export const createAppStateChannel = () =>
  eventChannel<AppStateStatus>(emit => {
    const subscription = AppState.addEventListener('change', emit)
    // Called when the channel is closed, so the listener doesn't outlive it.
    return () => subscription.remove()
  }, buffers.sliding(1))

/**
 * The steps run one after another: if counting the notifications throws, the biometry isn't
 * checked this time, and the watcher logs the failure.
 */
function* comeToFront() {
  yield* put(appEnteredForeground(Date.now()))
  if ((yield* select(getEmployeeId)) && (yield* select(getSessionToken)))
    yield* call(getNumberOfUnreadNotifications)
  try {
    const biometry = yield* call(() => LdgLocalAuthentication.isEnrolled())
    yield* put(setSupportedBiometryType(biometry))
  } catch {
    // Only a check that throws also switches the setting off; an answer of NONE is just stored.
    yield* put(setSupportedBiometryType(LdgLocalAuthentication.NONE))
    yield* put(disableBiometrySetting())
  }
}

export function* watchAppStateChannel() {
  const channel = yield* call(createAppStateChannel)
  while (true) {
    // If 'active' and then 'background' arrive while comeToFront is busy, only 'background' is
    // left in the channel, and it is skipped here.
    if ((yield* take(channel)) !== 'active') continue
    try {
      yield* call(comeToFront)
    } catch (failure) {
      // Caught inside the loop, so the next return is still handled. An error that left this
      // forked saga would abort the root saga and cancel its other forks.
      logger.log.error(failure)
    }
  }
}

export function* initialize() {
  // Forked because the watcher loops for ever; a call would keep the caller waiting.
  yield* fork(watchAppStateChannel)
}

// oxlint-disable-next-line require-yield -- a saga like every other
function* openLogin() {
  NavigationService.navigate('Auth', { screen: 'Login' })
}

function* unsorted() {
  yield* onEvery(changeServerUrl, openLogin)
}

type Watchers = () => Generator

/** Begin to listen in this order. */
const families: Watchers[] = [
  unsorted,
  setupSagas,
  securitySetupSagas,
  sessionSagas,
  notificationsSagas,
  notificationHistorySagas,
  externalLinkingSagas,
  settingsSagas,
  encryptedSagas,
]

/** The root of all long-running work; lives as long as the process. */
export function* saga() {
  // A fork runs up to its first wait before the next one starts, so a family's watchers are
  // listening before later families begin.
  yield* fork(initialize)
  for (const family of families) yield* fork(family)
}
