import { CHECK_NOTIFICATIONS_PERMISION } from '@/modules/profile/store/settingsActions'
import {
  FINISH_SETUP_DONE,
  REQUIRE_AUTHENTICATION_FINISH,
} from '@/modules/session/store/sessionActions'
import { onEvery } from '@/store/watch'
import { APP_OPENED_BY_NOTIFICATION, TEARDOWN_NOTIFICATIONS } from './notificationActions'
import { navigateToScreenFromNotification } from './notificationRoutingSagas'
import { setupNotifications, teardownNotifications } from './pushSagas'

export function* notificationsSagas() {
  yield* onEvery(
    [FINISH_SETUP_DONE, REQUIRE_AUTHENTICATION_FINISH, CHECK_NOTIFICATIONS_PERMISION],
    setupNotifications,
  )
  yield* onEvery(TEARDOWN_NOTIFICATIONS, teardownNotifications)
  yield* onEvery(APP_OPENED_BY_NOTIFICATION, navigateToScreenFromNotification)
}
