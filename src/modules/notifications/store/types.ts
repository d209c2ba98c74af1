/** A screen below the home tab, as the top-level navigator takes it. */
export type NotificationRoute = { screen: string; params?: RouteParams }
type RouteParams = { screen?: string; params?: RouteParams; travelsExpensesType?: string }

/** The route of an opened notification that waits until the app may show it. */
export type PendingRoute = {
  route: NotificationRoute
  /** The account that it was sent to. */
  employeeId?: number
}

export type NotificationHistoryItem = {
  /** Also the read cursor's value for this item. */
  id: number
  date: string
  title: string
  message: string
  /** The service may send types and categories that the app doesn't know. */
  type: string
  link: string
  category: string
}

/** A push message, and as far as `data` goes also a local notification that was pressed. */
export type PushNotificationPayload = {
  messageId?: string
  notification?: { title?: string; body?: string }
  data?: {
    notificationCategory?: string
    /** The Android channel too. */
    notificationType?: string
    /** Tells the account that the message was sent to. */
    hookTokenId?: string
  }
}
