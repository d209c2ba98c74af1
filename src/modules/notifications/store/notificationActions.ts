import { defineAction } from '@/store/defineAction'
import type { NotificationHistoryItem, PendingRoute, PushNotificationPayload } from './types'

export const SET_SUBSCRIPTION = 'NOTIFICATIONS:SET_SUBSCRIPTION'
export const RESET_SUBSCRIPTION = 'NOTIFICATIONS:RESET_SUBSCRIPTION'
export const SET_DEVICE_TOKEN = 'NOTIFICATIONS:SET_DEVICE_TOKEN'
export const TEARDOWN_NOTIFICATIONS = 'NOTIFICATIONS:TEARDOWN_NOTIFICATIONS'
export const TEARDOWN_NOTIFICATIONS_DONE = 'NOTIFICATIONS:TEARDOWN_NOTIFICATIONS_DONE'
export const APP_OPENED_BY_NOTIFICATION = 'NOTIFICATIONS:APP_OPENED_BY_NOTIFICATION'
export const SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION =
  'NOTIFICATIONS:SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION'

export const setSubscription = defineAction(
  SET_SUBSCRIPTION,
  (subscriptionId: string, employeeId: number) => ({ payload: { subscriptionId, employeeId } }),
)
export const resetSubscription = defineAction(RESET_SUBSCRIPTION, (employeeId: number) => ({
  payload: { employeeId },
}))
export const setDeviceToken = defineAction(SET_DEVICE_TOKEN, (deviceToken: string) => ({
  payload: { deviceToken },
}))
export const teardownNotifications = defineAction(TEARDOWN_NOTIFICATIONS)
export const teardownNotificationsDone = defineAction(TEARDOWN_NOTIFICATIONS_DONE)
export const appOpenedByNotification = defineAction(
  APP_OPENED_BY_NOTIFICATION,
  (notification: PushNotificationPayload) => ({ notification }),
)
/** Without a route the pending one is cleared. */
export const setScreenForNotificationNavigation = defineAction(
  SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION,
  (navigation?: PendingRoute) => ({ navigation }),
)
/** The user has come home, where a notification may still wait to be opened. */
export const takeUpNotification = defineAction('NOTIFICATIONS:TAKE_UP')

// The history and the bell
export const MARK_NOTIFICATION_AS_SEEN = 'NOTIFICATIONS:MARK_NOTIFICATION_AS_SEEN'
export const NOTIFICATIONS_HISTORY_REQUESTED = 'NOTIFICATIONS:NOTIFICATIONS_HISTORY_REQUESTED'
export const NOTIFICATIONS_HISTORY_REQUEST_SUCCEEDED =
  'NOTIFICATIONS:NOTIFICATIONS_HISTORY_REQUEST_SUCCEEDED'
export const NOTIFICATIONS_HISTORY_REQUEST_FAILED =
  'NOTIFICATIONS:NOTIFICATIONS_HISTORY_REQUEST_FAILED'
export const UNREAD_NUMBER_OF_NOTIFICATIONS_REQUESTED =
  'NOTIFICATIONS:UNREAD_NUMBER_OF_NOTIFICATIONS_REQUESTED'
export const UNREAD_NUMBER_OF_NOTIFICATIONS_REQUEST_SUCCEEDED =
  'NOTIFICATIONS:UNREAD_NUMBER_OF_NOTIFICATIONS_REQUEST_SUCCEEDED'
export const CLEAR_NOTIFICATIONS_HISTORY = 'NOTIFICATIONS:CLEAR_NOTIFICATIONS_HISTORY'
export const CLEAR_NEW_NOTIFICATION = 'NOTIFICATIONS:CLEAR_NEW_NOTIFICATION'
export const SHOW_NEW_VERSION_AVAILABLE = 'NOTIFICATIONS:SHOW_NEW_VERSION_AVAILABLE'
export const HIDE_NEW_VERSION_AVAILABLE = 'NOTIFICATIONS:HIDE_NEW_VERSION_AVAILABLE'

export const setNotificationSeen = defineAction(
  MARK_NOTIFICATION_AS_SEEN,
  (ldgNotificationId?: number) => ({ payload: { ldgNotificationId } }),
)
export const requestNotificationsHistory = defineAction(
  NOTIFICATIONS_HISTORY_REQUESTED,
  (from: number, count: number) => ({ payload: { from, count } }),
)
export const requestNotificationsHistorySucceeded = defineAction(
  NOTIFICATIONS_HISTORY_REQUEST_SUCCEEDED,
  (notificationsHistory: NotificationHistoryItem[]) => ({ payload: { notificationsHistory } }),
)
export const requestNotificationsHistoryFailed = defineAction(NOTIFICATIONS_HISTORY_REQUEST_FAILED)
export const requestNumberOfUnreadNotifications = defineAction(
  UNREAD_NUMBER_OF_NOTIFICATIONS_REQUESTED,
)
export const requestNumberOfUnreadNotificationsSucceeded = defineAction(
  UNREAD_NUMBER_OF_NOTIFICATIONS_REQUEST_SUCCEEDED,
  (unreadCount: number, readCursor: number) => ({ payload: { unreadCount, readCursor } }),
)
export const clearNotificationsHistory = defineAction(CLEAR_NOTIFICATIONS_HISTORY)
export const clearNewNotification = defineAction(CLEAR_NEW_NOTIFICATION)
export const showNewVersionAvailableNotification = defineAction(SHOW_NEW_VERSION_AVAILABLE)
export const hideNewVersionAvailableNotification = defineAction(HIDE_NEW_VERSION_AVAILABLE)
