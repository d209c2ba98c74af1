import { createReducer } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import type { RootState } from '@/store/rootReducer'
import { withPage } from '@/utils/arrays'
import * as actions from './notificationActions'
import type { NotificationHistoryItem, PendingRoute } from './types'

type NotificationsState = {
  /** The bell is to ring. */
  isAnyNewNotification: boolean
  /** The accounts registered for push messages, with the hook token that names each in a message. */
  employeesSubscribed: Record<string, { subscriptionId: string }>
  /** The push registration last used for them; empty when there is none. */
  deviceToken: string
  historyIsLoading: boolean
  unreadNotifications: number
  /** The newest notification that the user has read; larger ids are unread. */
  lastReadCursor: number
  /** Newest first. */
  history: NotificationHistoryItem[]
  screen?: PendingRoute
  showNewVersionAvailableNotification: boolean
}

export const INITIAL_STATE: NotificationsState = {
  isAnyNewNotification: false,
  employeesSubscribed: {},
  deviceToken: '',
  historyIsLoading: false,
  unreadNotifications: 0,
  lastReadCursor: 0,
  history: [],
  showNewVersionAvailableNotification: false,
}

const notificationsReducer = createReducer<Restored<NotificationsState>>(INITIAL_STATE, builder =>
  builder
    .addCase(
      actions.SET_SUBSCRIPTION,
      (state, { payload }: ReturnType<typeof actions.setSubscription>) => {
        const { subscriptionId, employeeId } = payload
        state.employeesSubscribed = {
          ...state.employeesSubscribed,
          [employeeId]: { subscriptionId },
        }
      },
    )
    .addCase(
      actions.RESET_SUBSCRIPTION,
      (state, { payload }: ReturnType<typeof actions.resetSubscription>) => {
        delete state.employeesSubscribed?.[payload.employeeId]
      },
    )
    .addCase(
      actions.SET_DEVICE_TOKEN,
      (state, { payload }: ReturnType<typeof actions.setDeviceToken>) => {
        state.deviceToken = payload.deviceToken
      },
    )
    .addCase(actions.TEARDOWN_NOTIFICATIONS_DONE, state => {
      state.employeesSubscribed = {}
      state.deviceToken = ''
    })
    .addCase(
      actions.SET_SCREEN_FOR_NOTIFICATIONS_NAVIGATION,
      (state, { navigation }: ReturnType<typeof actions.setScreenForNotificationNavigation>) => {
        state.screen = navigation
      },
    )
    .addCase(
      actions.NOTIFICATIONS_HISTORY_REQUESTED,
      (state, { payload }: ReturnType<typeof actions.requestNotificationsHistory>) => {
        state.historyIsLoading = true
        // What an earlier visit has left behind, when the app was closed on it.
        if (payload.from === 0) state.history = []
      },
    )
    .addCase(
      actions.NOTIFICATIONS_HISTORY_REQUEST_SUCCEEDED,
      (state, { payload }: ReturnType<typeof actions.requestNotificationsHistorySucceeded>) => {
        state.historyIsLoading = false
        state.history = withPage(state.history ?? [], payload.notificationsHistory)
      },
    )
    .addCase(actions.NOTIFICATIONS_HISTORY_REQUEST_FAILED, state => {
      state.historyIsLoading = false
    })
    .addCase(
      actions.UNREAD_NUMBER_OF_NOTIFICATIONS_REQUEST_SUCCEEDED,
      (
        state,
        { payload }: ReturnType<typeof actions.requestNumberOfUnreadNotificationsSucceeded>,
      ) => {
        state.isAnyNewNotification = state.unreadNotifications !== payload.unreadCount
        state.unreadNotifications = payload.unreadCount
        state.lastReadCursor = payload.readCursor
      },
    )
    .addCase(actions.CLEAR_NOTIFICATIONS_HISTORY, state => {
      const newest = state.history?.[0]
      if (newest) state.lastReadCursor = newest.id ?? 0
      state.unreadNotifications = 0
      state.isAnyNewNotification = false
      state.history = []
    })
    .addCase(actions.CLEAR_NEW_NOTIFICATION, state => {
      state.isAnyNewNotification = false
    })
    .addCase(actions.SHOW_NEW_VERSION_AVAILABLE, state => {
      state.isAnyNewNotification = true
      state.showNewVersionAvailableNotification = true
    })
    .addCase(actions.HIDE_NEW_VERSION_AVAILABLE, state => {
      state.showNewVersionAvailableNotification = false
    })
    .addCase('SWITCH_ACCOUNTS', state => {
      // The registrations belong to the device.
      state.unreadNotifications = 0
      state.history = []
      // So that the new account's first count is accepted.
      state.lastReadCursor = 0
      // What the switch is for opens next, and not once more from the home screen.
      delete state.screen
    })
    .addCase('LOGOUT', () => INITIAL_STATE),
)

export default notificationsReducer

const NO_SUBSCRIPTIONS: NotificationsState['employeesSubscribed'] = {}
const NO_HISTORY: NotificationHistoryItem[] = []

export const getLastReadCursor = ({ notifications }: RootState) => notifications.lastReadCursor ?? 0
export const getEmployeesSubscribed = ({ notifications }: RootState) =>
  notifications.employeesSubscribed ?? NO_SUBSCRIPTIONS
export const getDeviceToken = ({ notifications }: RootState) => notifications.deviceToken ?? ''
export const getNotificationHistory = ({ notifications }: RootState) =>
  notifications.history ?? NO_HISTORY
export const getHistoryLoading = ({ notifications }: RootState) =>
  notifications.historyIsLoading ?? false
export const getNotificationScreen = ({ notifications }: RootState) => notifications.screen
export const selectUnreadNotificationsCount = ({ notifications }: RootState) =>
  notifications.unreadNotifications ?? 0
export const selectIsAnyNewNotification = ({ notifications }: RootState) =>
  notifications.isAnyNewNotification ?? false
export const selectIsNewVersionAnnounced = ({ notifications }: RootState) =>
  notifications.showNewVersionAvailableNotification ?? false
