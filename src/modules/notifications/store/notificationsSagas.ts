import { checkNotificationsPermission } from '@/modules/profile/store/settingsActions'
import {
  finishSetupDone,
  requireAuthenticationFinish,
} from '@/modules/session/store/sessionActions'
import { onEvery } from '@/store/watch'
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
}
