import { call, put, select } from 'typed-redux-saga'
import { ledgoraApi } from '@/api/client'
import { get } from '@/api/envelope'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import { onEvery, onLatest } from '@/store/watch'
import * as actions from './notificationActions'
import { getLastReadCursor } from './notificationsReducer'
import type { NotificationHistoryItem } from './types'

const fetchHistory = (from: number, count: number) =>
  get<NotificationHistoryItem | null>('event/notification', {
    from,
    count,
    fields: 'id, date, title, message, type, link, category',
  })

type UnreadCount = { count?: number; readCursor?: number }

const fetchUnreadCount = () => get<UnreadCount>('event/notification/>unreadCount')

const saveReadCursor = (cursor: number) =>
  ledgoraApi.put({ url: 'event/notification/:updateReadCursor', params: { cursor } })

function* getNotificationsHistory({
  payload: { from, count },
}: ReturnType<typeof actions.requestNotificationsHistory>) {
  const employeeId = yield* select(getEmployeeId)
  try {
    const { values = [] } = yield* call(fetchHistory, from, count)
    // A page of the account that the user has left belongs in nobody's history.
    if (employeeId === (yield* select(getEmployeeId))) {
      yield* put(actions.requestNotificationsHistorySucceeded(values.filter(item => item !== null)))
      return true
    }
  } catch {
    // The client has told the user.
  }
  yield* put(actions.requestNotificationsHistoryFailed())
  return false
}

/** The user may have read further on this device than the service has recorded. */
const isBehind = (answer: UnreadCount | undefined, lastReadCursor: number) =>
  answer?.readCursor !== undefined && answer.readCursor < lastReadCursor

/** Reads how many notifications are new. It never fails. */
export function* getNumberOfUnreadNotifications() {
  const employeeId = yield* select(getEmployeeId)
  const isLeft = (state: RootState) => getEmployeeId(state) !== employeeId
  try {
    let { value } = yield* call(fetchUnreadCount)
    const cursor = yield* select(getLastReadCursor)
    if (yield* select(isLeft)) return
    if (isBehind(value, cursor)) {
      // Its cursor never got there, and no later count would be believed either.
      yield* call(saveReadCursor, cursor)
      ;({ value } = yield* call(fetchUnreadCount))
    }
    const lastReadCursor = yield* select(getLastReadCursor)
    if (value?.readCursor === undefined || isBehind(value, lastReadCursor)) return
    if (yield* select(isLeft)) return
    yield* put(
      actions.requestNumberOfUnreadNotificationsSucceeded(value.count ?? 0, value.readCursor),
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
    // The next count finds the service behind, and sends it again.
  }
}

export function* notificationHistorySagas() {
  yield* onLatest(actions.requestNotificationsHistory, getNotificationsHistory)
  yield* onEvery(actions.requestNumberOfUnreadNotifications, getNumberOfUnreadNotifications)
  yield* onEvery(actions.setNotificationSeen, markNotificationAsSeen)
}
