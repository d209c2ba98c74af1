import { ledgoraApi } from '@/api/client'
import { createTestStore } from '@/testing/testStore'
import {
  requestNotificationsHistory,
  requestNumberOfUnreadNotifications,
} from './notificationActions'
import { notificationHistorySagas } from './notificationHistorySagas'

const answer = (body: object) => {
  ledgoraApi.get = async () => body as never
}
const settle = () => new Promise(resolve => setTimeout(resolve))

test.each([
  // The user has read further on this device than the service knows.
  [
    { count: 4, readCursor: 90 },
    { unreadNotifications: 7, lastReadCursor: 100 },
  ],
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
  expect(history.map(({ id }) => id)).toEqual([5, 4])
  expect(historyIsLoading).toBe(false)
})
