import { call, put, select } from 'typed-redux-saga'
import { getIsExternal } from '@/modules/camera/store/imageReducer'
import { setScreenForNotificationNavigation } from '@/modules/notifications/store/notificationActions'
import { getNotificationScreen } from '@/modules/notifications/store/notificationsReducer'
import type { NotificationRoute, PendingRoute } from '@/modules/notifications/store/types'
import { openAbove } from '@/navigation/openAbove'
import { openApp } from '@/navigation/openApp'
import { tellReopened } from '@/navigation/reopening'
import { runAction } from '@/store/watch'
import { isExpired } from './accounts'
import { selectAccount, selectActiveAccount } from './encryptedReducer'
import { openRenewal } from './renewal'
import { chooseAccount, dropChoice } from './sessionActions'
import { selectChosenEmployeeId, selectIsLocked } from './sessionSelectors'

/** Goes to the account that a notification was sent to. False when the user doesn't get in there. */
function* enterAccountOf({ employeeId }: PendingRoute) {
  const addressee = yield* select(selectAccount, employeeId)
  if (!addressee || addressee === (yield* select(selectActiveAccount))) {
    // Another company may have been chosen before, and not have answered yet.
    yield* put(dropChoice())
    return true
  }
  // The service would refuse one whose time has run out, and a refused account leaves the device.
  if (isExpired(addressee)) {
    openRenewal(addressee.employee.id)
    return false
  }
  return yield* call(runAction, chooseAccount(addressee))
}

/** The screen that a route ends in. */
const lastScreenOf = ({ screen, params }: NotificationRoute): string =>
  params?.screen ? lastScreenOf({ screen: params.screen, params: params.params }) : screen

/** Opens the screen of a tapped notification, in the account that it was sent to. */
export function* openPendingRoute(pending: PendingRoute) {
  openApp()
  if (yield* enterAccountOf(pending)) {
    openAbove(pending.route)
    tellReopened(lastScreenOf(pending.route))
  }
  // Locked meanwhile, it waits for the unlock. A newer one goes its own way.
  const isOver = pending === (yield* select(getNotificationScreen))
  if (isOver && !(yield* select(selectIsLocked))) yield* put(setScreenForNotificationNavigation())
}

/** A shared file comes before a notification, which is taken up once its user has come home. */
export function* takeUpPendingRoute() {
  const pending = yield* select(getNotificationScreen)
  const isUnderWay = (yield* select(selectChosenEmployeeId)) !== undefined
  if (!pending || isUnderWay || (yield* select(getIsExternal)) || (yield* select(selectIsLocked)))
    return
  yield* openPendingRoute(pending)
}
