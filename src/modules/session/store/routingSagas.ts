import { call, fork, put, race, select, take } from 'typed-redux-saga'
import { isErrorResponse } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import {
  dropFiles,
  getFiles,
  getIsExternal,
  getIsFromCamera,
  saveImageData,
} from '@/modules/camera/store/imageReducer'
import { getNotificationScreen } from '@/modules/notifications/store/notificationsReducer'
import { tabBelow } from '@/navigation/openAbove'
import { openApp } from '@/navigation/openApp'
import { alert } from '@/platform/alert'
import { whenIdle } from '@/platform/idle'
import { requestPermission } from '@/platform/permissions'
import { isExpired } from './accounts'
import { tellOfSilentKeyStore } from './alerts'
import { getSessionToken, selectActiveAccount } from './encryptedReducer'
import { hydrateEncryptedCredentials, forgetWrongPincodes } from './encryptedSagas'
import { selectIsPasswordRequired, selectIsPincodeSet } from './loginSlice'
import { openPendingRoute } from './pendingRouteSagas'
import { selectHasCameraAccess } from './permissionsReducer'
import { askForRenewal } from './renewal'
import * as actions from './sessionActions'
import { getLanguage, selectIsLocked, selectSwitchAccountsInProgress } from './sessionSelectors'
import { refreshUserData } from './userDataSagas'
import { checkRemoteConfig } from './versionSagas'

/** Whether the app may write to the storage that all apps share. */
function* checkFileSystemPermission() {
  const status = yield* call(() => requestPermission('storage'))
  if (status === 'granted') return true
  const language = yield* select(getLanguage)
  const translate = (textKey: TextEntry) => internationalize({ language, textKey })
  alert(
    translate(TEXT.WARNING),
    translate(TEXT.MISSING_PERMISSIONS_EXTERNAL_STORAGE),
    [{ text: translate(TEXT.BUTTON_OK).toUpperCase() }],
    { cancelable: true },
  )
  return false
}

/**
 * Opens what another app shared with this one, once: from then on it is a file like the others. False for
 * somebody who may not hand in files.
 */
export function* navigateToImageViewer() {
  if (!(yield* select(selectHasCameraAccess))) return false
  const params = { triggeredFrom: 'MAIN_CAMERA', backTo: tabBelow() }
  openApp({ screen: 'CameraTab', params: { screen: 'ImageViewer', params, initial: false } })
  const [files, isFromCamera] = [yield* select(getFiles), yield* select(getIsFromCamera)]
  yield* put(saveImageData({ files, isFromCamera }))
  return true
}

function* openSharedFiles() {
  openApp()
  if (yield* checkFileSystemPermission()) return yield* navigateToImageViewer()
  // They can't be read.
  yield* put(dropFiles((yield* select(getFiles)).filter(({ source }) => source === 'shared')))
  return false
}

/**
 * Where a signed-in user lands after an unlock, a finished set-up or the tap on a notification: what
 * waits from outside comes before the tabs.
 */
export function* navigateToCorrectScreen() {
  const account = yield* select(selectActiveAccount)
  if (account && isExpired(account)) return yield* askForRenewal(account.employee.id)

  if (!(yield* select(getIsExternal)) || !(yield* openSharedFiles())) {
    const pending = yield* select(getNotificationScreen)
    if (pending) yield* openPendingRoute(pending)
    else openApp()
  }

  // The screen comes first.
  yield* call(whenIdle, 1000)
  yield* fork(checkRemoteConfig)
  // A switch reads the data itself, and knows what to do when the account is refused.
  if (yield* select(selectSwitchAccountsInProgress)) return
  const sessionToken = yield* select(getSessionToken)
  try {
    yield* race([call(refreshUserData), take(actions.SWITCH_ACCOUNTS)])
    yield* put(actions.hideAuthenticationLoader())
  } catch (failure) {
    if (isErrorResponse(failure) && failure.status === HttpStatus.UNAUTHORIZED)
      yield* put(actions.forcedLogout(sessionToken))
  }
}

/** Opens the lock for somebody who has shown who they are, and lets them in. */
export function* unlock() {
  if (!(yield* hydrateEncryptedCredentials())) {
    yield* call(tellOfSilentKeyStore)
    return false
  }
  yield* forgetWrongPincodes()
  yield* put(actions.setUnlocked(true))
  yield* navigateToCorrectScreen()
}

/** The user has shown who they are: by the right code, the phone's biometry or a new sign-on. */
export function* finishAuthentication() {
  // After five wrong codes biometry doesn't help either.
  if (yield* select(selectIsPasswordRequired)) return false
  return yield* unlock()
}

/** A renewed sign-on has brought new tokens, which unlocks the app as the PIN code does. */
export function* enterAfterRenewal() {
  if (!(yield* select(selectIsPincodeSet))) {
    // The app was closed during the first set-up. That goes on now, and unlocks at its end.
    yield* put(actions.biometryIntro())
    return
  }
  yield* forgetWrongPincodes()
  // Who was in already, and only had to show who they are, stays where they are.
  if (yield* select(selectIsLocked)) yield* put(actions.requireAuthenticationFinish())
}
