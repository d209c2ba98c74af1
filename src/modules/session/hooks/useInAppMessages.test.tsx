import { renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import dayjs from '@/utils/dayjs'
import { selectInAppMessage } from '../store/inAppMessagingSlice'
import { chooseMessage, useInAppMessages } from './useInAppMessages'

jest.mock('@/platform/crashReports')
jest.mock('@/platform/remoteConfig', () => ({
  fetchRemoteConfig: async () => {},
  readRemoteText: async () => JSON.stringify([message('first')]),
}))
jest.mock('@/navigation/useScreen', () => ({ useScreen: () => 'Home' }))

const day = (days: number) => dayjs().add(days, 'day').toISOString()
const message = (messageID: string, more = {}) => ({
  messageID,
  screen: ['Home'],
  dateFrom: day(-1),
  dateTo: day(1),
  ...more,
})

test('the first message shows that fits the screen and the day and was not closed', () => {
  const messages = [
    message('elsewhere', { screen: ['Settings'] }),
    message('nowhere', { screen: undefined }),
    message('later', { dateFrom: day(1), dateTo: day(2) }),
    message('over', { dateTo: day(-1), dateFrom: day(-2) }),
    message('endless', { dateTo: undefined }),
    message('first'),
    message('second', { screen: 'Home' }),
  ]
  const choose = (route: string, closed: string[]) =>
    chooseMessage(messages, route, closed)?.messageID
  expect(choose('Home', [])).toBe('first')
  expect(choose('Home', ['first'])).toBe('second')
  expect(choose('Home', ['first', 'second'])).toBeUndefined()
  expect(choose('', [])).toBeUndefined()
})

test('a message goes with the screens that it is for', async () => {
  const store = createTestStore()
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as never}>{children}</Provider>
  )
  const { unmount } = await renderHook(useInAppMessages, { wrapper })
  await waitFor(() => expect(selectInAppMessage(store.getState())?.messageID).toBe('first'))
  await unmount()
  expect(selectInAppMessage(store.getState())).toBeUndefined()
})
