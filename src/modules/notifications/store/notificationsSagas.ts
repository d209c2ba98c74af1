import { checkNotificationsPermission } from '@/modules/profile/store/settingsActions'
import { takeUpPendingRoute } from '@/modules/session/store/pendingRouteSagas'
import {
  finishSetupDone,
  requireAuthenticationFinish,
} from '@/modules/session/store/sessionActions'
import { onEvery, onLeading } from '@/store/watch'
import * as actions from './notificationActions'
import { navigateToScreenFromNotification } from './notificationRoutingSagas'
import { setupNotifications, teardownNotifications } from './pushSagas'

export function* notificationsSagas() {
  yield* onEvery(
    [finishSetupDone, requireAuthenticationFinish, checkNotificationsPermission],
    setupNotifications,
  )
  yield* onEvery(actions.teardownNotifications, teardownNotifications)
  yield* onEvery(actions.appOpenedByNotification, navigateToScreenFromNotification)
  yield* onLeading(actions.takeUpNotification, takeUpPendingRoute)
}
