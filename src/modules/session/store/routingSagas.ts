import { StackActions } from '@react-navigation/native'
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
import { setScreenForNotificationNavigation } from '@/modules/notifications/store/notificationActions'
import { getNotificationScreen } from '@/modules/notifications/store/notificationsReducer'
import type { NotificationRoute, PendingRoute } from '@/modules/notifications/store/types'
import { NavigationService } from '@/navigation/navigationService'
import { openAbove } from '@/navigation/openAbove'
import { tellReopened } from '@/navigation/reopening'
import { alert } from '@/platform/alert'
import { whenIdle } from '@/platform/idle'
import { requestPermission } from '@/platform/permissions'
import { isExpired } from './accounts'
import { tellOfSilentKeyStore } from './alerts'
import { getSessionToken, selectAccount, selectActiveAccount } from './encryptedReducer'
import { hydrateEncryptedCredentials, forgetWrongPincodes } from './encryptedSagas'
import { selectIsPasswordRequired, selectIsPincodeSet } from './loginSlice'
import { selectHasCameraAccess } from './permissionsReducer'
import * as actions from './sessionActions'
import { getLanguage, selectIsLocked, selectSwitchAccountsInProgress } from './sessionSelectors'
import { refreshUserData } from './userDataSagas'
import { checkRemoteConfig } from './versionSagas'

/** The session-expired screen, above whatever is in front, so that nothing there is lost. */
export function* askForRenewal(employeeId: number) {
  yield* put(actions.setUnlocked(false))
  const renewal = { screen: 'RenewToken', params: { employeeId } }
  NavigationService.dispatch(StackActions.push('AutomaticAuth', renewal))
}

type Params = Record<string, unknown>

/** Nothing stays below the tabs that going back could lead to, such as the PIN screen. */
const openAppAnew = (params?: Params) =>
  NavigationService.getNavigator()?.reset({ routes: [{ name: 'App', params }] })

const isAppOpen = () =>
  NavigationService.getNavigator()
    ?.getRootState()
    ?.routes.some(({ name }) => name === 'App')

/** Shows the tabs, as they were when they are open already. */
function openApp(params?: Params) {
  if (isAppOpen()) NavigationService.navigate('App', params)
  else openAppAnew(params)
}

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

/** Opens what another app shared with this one, once: from then on it is a file like the others. */
export function* navigateToImageViewer() {
  if (!(yield* select(selectHasCameraAccess))) return
  openApp({
    screen: 'CameraTab',
    params: { screen: 'ImageViewer', params: { triggeredFrom: 'MAIN_CAMERA' }, initial: false },
  })
  const [files, isFromCamera] = [yield* select(getFiles), yield* select(getIsFromCamera)]
  yield* put(saveImageData({ files, isFromCamera }))
}

/** What came from outside can't be read. */
function* dropSharedFiles() {
  yield* put(dropFiles((yield* select(getFiles)).filter(({ source }) => source === 'shared')))
}

/** The screen that a route ends in. */
const lastScreenOf = ({ screen, params }: NotificationRoute): string =>
  params?.screen ? lastScreenOf({ screen: params.screen, params: params.params }) : screen

/** When the switch leads elsewhere after all, the screen that was opened for it has nothing to show. */
function* closeWithFailedSwitch() {
  const { type } = yield* take([actions.RIGHTS_INFO_SUCCESS, actions.SWITCH_ACCOUNTS])
  if (type === actions.SWITCH_ACCOUNTS) openAppAnew()
}

/** Opens the screen of a tapped notification, in the account that it was sent to. */
function* notificationScreenNavigation({ route, employeeId }: PendingRoute) {
  const addressee = yield* select(selectAccount, employeeId)
  const other = addressee === (yield* select(selectActiveAccount)) ? undefined : addressee
  const target = { screen: 'HomeTab', params: { ...route, initial: false } }
  if (!other) {
    if (isAppOpen()) openAbove(route)
    else openAppAnew(target)
    tellReopened(lastScreenOf(route))
  } else if (isExpired(other)) {
    // The service would refuse a switch to it, and a refused account leaves the device.
    yield* askForRenewal(other.employee.id)
  } else {
    yield* put(actions.switchCurrentLoginAccount(other))
    // No screen and no form of the former company stays open.
    openAppAnew(target)
    yield* fork(closeWithFailedSwitch)
  }
  yield* put(setScreenForNotificationNavigation())
}

/**
 * Where a signed-in user lands after an unlock, a finished set-up or the tap on a notification: what
 * waits from outside comes before the tabs.
 */
export function* navigateToCorrectScreen(target?: Params) {
  const account = yield* select(selectActiveAccount)
  if (account && isExpired(account)) return yield* askForRenewal(account.employee.id)

  const pendingRoute = yield* select(getNotificationScreen)
  if (yield* select(getIsExternal)) {
    openApp()
    if (yield* checkFileSystemPermission()) yield* navigateToImageViewer()
    else yield* dropSharedFiles()
  } else if (pendingRoute) yield* notificationScreenNavigation(pendingRoute)
  else openApp(target)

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
export function* unlock(target?: Params) {
  if (!(yield* hydrateEncryptedCredentials())) {
    yield* call(tellOfSilentKeyStore)
    return false
  }
  yield* forgetWrongPincodes()
  yield* put(actions.setUnlocked(true))
  yield* navigateToCorrectScreen(target)
}

/** The user has shown who they are: by the right code, the phone's biometry or a new sign-on. */
export function* finishAuthentication({
  target,
}: ReturnType<typeof actions.requireAuthenticationFinish>) {
  // After five wrong codes biometry doesn't help either.
  if (yield* select(selectIsPasswordRequired)) return false
  return yield* unlock(target)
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
  if (yield* select(selectIsLocked))
    yield* put(
      actions.requireAuthenticationFinish({ screen: 'HomeTab', params: { screen: 'Home' } }),
    )
}
