import { call, put, select } from 'typed-redux-saga'
import { ledgoraApi } from '@/api/client'
import type { ApiEnvelope } from '@/api/types'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { onEvery, onLatest } from '@/store/watch'
import * as actions from './notificationActions'
import { getLastReadCursor } from './notificationsReducer'
import type { NotificationHistoryItem } from './types'

const fetchHistory = (from: number, count: number) =>
  ledgoraApi.get<ApiEnvelope<NotificationHistoryItem | null>>({
    url: 'event/notification',
    params: { from, count, fields: 'id, date, title, message, type, link, category' },
  })

const fetchUnreadCount = () =>
  ledgoraApi.get<ApiEnvelope<{ count?: number; readCursor?: number }>>({
    url: 'event/notification/>unreadCount',
  })

const saveReadCursor = (cursor: number) =>
  ledgoraApi.put({ url: 'event/notification/:updateReadCursor', params: { cursor } })

function* getNotificationsHistory({
  payload: { from, count },
}: ReturnType<typeof actions.requestNotificationsHistory>) {
  const employeeId = yield* select(getEmployeeId)
  try {
    const { values = [] } = yield* call(fetchHistory, from, count)
    // A page of the account that the user has left belongs in nobody's history.
    if (employeeId !== (yield* select(getEmployeeId)))
      yield* put(actions.requestNotificationsHistoryFailed())
    else
      yield* put(actions.requestNotificationsHistorySucceeded(values.filter(item => item !== null)))
  } catch {
    yield* put(actions.requestNotificationsHistoryFailed())
  }
}

/** Reads how many notifications are new. It never fails. */
export function* getNumberOfUnreadNotifications() {
  const employeeId = yield* select(getEmployeeId)
  try {
    const { value } = yield* call(fetchUnreadCount)
    const lastReadCursor = yield* select(getLastReadCursor)
    // The user may have read further here than the service has recorded yet.
    const isBehind = value?.readCursor === undefined || value.readCursor < lastReadCursor
    if (isBehind || employeeId !== (yield* select(getEmployeeId))) return
    yield* put(
      actions.requestNumberOfUnreadNotificationsSucceeded(value.count ?? 0, value.readCursor!),
    )
  } catch {
    // The client has told the user.
  }
}

function* markNotificationAsSeen({
  payload: { ldgNotificationId },
}: ReturnType<typeof actions.setNotificationSeen>) {
  const lastReadCursor = yield* select(getLastReadCursor)
  try {
    yield* call(saveReadCursor, ldgNotificationId ?? lastReadCursor)
  } catch {
    // The next reading of the history sends it again.
  }
}

export function* notificationHistorySagas() {
  yield* onLatest(actions.requestNotificationsHistory, getNotificationsHistory)
  yield* onEvery(actions.requestNumberOfUnreadNotifications, getNumberOfUnreadNotifications)
  yield* onEvery(actions.setNotificationSeen, markNotificationAsSeen)
}
