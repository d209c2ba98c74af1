import type { NotificationHistoryItem, PendingRoute, PushNotificationPayload } from './types'

export const SET_SUBSCRIPTION = 'NOTIFICATIONS:SET_SUBSCRIPTION'
export const RESET_SUBSCRIPTION = 'NOTIFICATIONS:RESET_SUBSCRIPTION'
export const SET_DEVICE_TOKEN = 'NOTIFICATIONS:SET_DEVICE_TOKEN'
export const TEARDOWN_NOTIFICATIONS = 'NOTIFICATIONS:TEARDOWN_NOTIFICATIONS'
export const TEARDOWN_NOTIFICATIONS_DONE = 'NOTIFICATIONS:TEARDOWN_NOTIFICATIONS_DONE'
export const APP_OPENED_BY_NOTIFICATION = 'NOTIFICATIONS:APP_OPENED_BY_NOTIFICATION'
export const SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION =
  'NOTIFICATIONS:SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION'

export const setSubscription = (subscriptionId: string, employeeId: number) =>
  ({ type: SET_SUBSCRIPTION, payload: { subscriptionId, employeeId } }) as const
export const resetSubscription = (employeeId: number) =>
  ({ type: RESET_SUBSCRIPTION, payload: { employeeId } }) as const
export const setDeviceToken = (deviceToken: string) =>
  ({ type: SET_DEVICE_TOKEN, payload: { deviceToken } }) as const
export const teardownNotifications = () => ({ type: TEARDOWN_NOTIFICATIONS }) as const
export const teardownNotificationsDone = () => ({ type: TEARDOWN_NOTIFICATIONS_DONE }) as const
export const appOpenedByNotification = (notification: PushNotificationPayload) =>
  ({ type: APP_OPENED_BY_NOTIFICATION, notification }) as const
/** Without a route the pending one is cleared. */
export const setScreenForNotificationNavigation = (navigation?: PendingRoute) =>
  ({ type: SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION, navigation }) as const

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

export const setNotificationSeen = (ldgNotificationId?: number) =>
  ({ type: MARK_NOTIFICATION_AS_SEEN, payload: { ldgNotificationId } }) as const
export const requestNotificationsHistory = (from: number, count: number) =>
  ({ type: NOTIFICATIONS_HISTORY_REQUESTED, payload: { from, count } }) as const
export const requestNotificationsHistorySucceeded = (
  notificationsHistory: NotificationHistoryItem[],
) => ({ type: NOTIFICATIONS_HISTORY_REQUEST_SUCCEEDED, payload: { notificationsHistory } }) as const
export const requestNotificationsHistoryFailed = () =>
  ({ type: NOTIFICATIONS_HISTORY_REQUEST_FAILED }) as const
export const requestNumberOfUnreadNotifications = () =>
  ({ type: UNREAD_NUMBER_OF_NOTIFICATIONS_REQUESTED }) as const
export const requestNumberOfUnreadNotificationsSucceeded = (
  unreadCount: number,
  readCursor: number,
) =>
  ({
    type: UNREAD_NUMBER_OF_NOTIFICATIONS_REQUEST_SUCCEEDED,
    payload: { unreadCount, readCursor },
  }) as const
export const clearNotificationsHistory = () => ({ type: CLEAR_NOTIFICATIONS_HISTORY }) as const
export const clearNewNotification = () => ({ type: CLEAR_NEW_NOTIFICATION }) as const
export const showNewVersionAvailableNotification = () =>
  ({ type: SHOW_NEW_VERSION_AVAILABLE }) as const
export const hideNewVersionAvailableNotification = () =>
  ({ type: HIDE_NEW_VERSION_AVAILABLE }) as const
