import { ledgoraApi } from '@/api/client'
import { switchCurrentLoginAccount } from '@/modules/session/store/sessionActions'
import type { LoginAccount } from '@/modules/session/store/types'
import { createTestStore } from '@/testing/testStore'
import {
  requestNotificationsHistory,
  requestNumberOfUnreadNotifications,
} from './notificationActions'
import { notificationHistorySagas } from './notificationHistorySagas'
import type { NotificationHistoryItem } from './types'

const answer = (body: object) => {
  ledgoraApi.get = async () => body as never
}
const settle = () => new Promise(resolve => setTimeout(resolve))

test('a service that is behind hears once more how far the user has read', async () => {
  const notifications = { unreadNotifications: 0, lastReadCursor: 100 }
  const { dispatch, getState } = createTestStore({ notifications }, notificationHistorySagas)
  let value = { count: 4, readCursor: 90 }
  ledgoraApi.get = async () => ({ value }) as never
  ledgoraApi.put = async ({ params }) => {
    value = { count: 2, readCursor: Number(params?.cursor) }
    return undefined as never
  }
  dispatch(requestNumberOfUnreadNotifications())
  await settle()
  expect(getState().notifications).toMatchObject({ unreadNotifications: 2, lastReadCursor: 100 })
})

test.each([
  [{ count: 4 }, { unreadNotifications: 7, lastReadCursor: 100 }],
  [{ readCursor: 100 }, { unreadNotifications: 0, lastReadCursor: 100 }],
])('an unread count of %j', async (value, expected) => {
  const notifications = { unreadNotifications: 7, lastReadCursor: 100 }
  const { dispatch, getState } = createTestStore({ notifications }, notificationHistorySagas)
  answer({ value })
  dispatch(requestNumberOfUnreadNotifications())
  await settle()
  expect(getState().notifications).toMatchObject(expected)
})

test('of two requests for a page only the later one counts, without its gaps', async () => {
  const { dispatch, getState } = createTestStore({}, notificationHistorySagas)
  answer({ values: [{ id: 5 }, null, { id: 4 }] })
  dispatch(requestNotificationsHistory(0, 3))
  dispatch(requestNotificationsHistory(0, 3))
  await settle()
  const { history, historyIsLoading } = getState().notifications
  expect(history?.map(({ id }) => id)).toEqual([5, 4])
  expect(historyIsLoading).toBe(false)
})

test('the next account shows nothing of the count and the history of the one before', () => {
  const history = [{ id: 5 }] as NotificationHistoryItem[]
  const { dispatch, getState } = createTestStore({
    notifications: { unreadNotifications: 7, lastReadCursor: 100, history },
  })
  dispatch(switchCurrentLoginAccount({ employee: { id: 2 } } as LoginAccount))
  expect(getState().notifications).toMatchObject({
    unreadNotifications: 0,
    lastReadCursor: 0,
    history: [],
  })
})
