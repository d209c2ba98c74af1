/*
 * Checks how often the bell rings, which flag it lowers afterwards and how its badge is worded.
 * The animation is replaced by a player that never finishes by itself, so a test ends each ring by
 * calling mockPlayer.end inside act.
 */
import { act, render, screen } from '@testing-library/react-native'
import type { RefObject } from 'react'
import { Provider } from 'react-redux'
import type {
  VectorAnimationHandle,
  VectorAnimationProps,
} from '@/components/media/VectorAnimation'
import { createTestStore } from '@/testing/testStore'
import { NotificationBell } from './NotificationBell'

/**
 * Jest lifts jest.mock above the other code and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockPlayer = { play: jest.fn(), reset: jest.fn(), end: () => {} }
jest.mock('@/components/media/VectorAnimation', () => ({
  VectorAnimation: ({ ref, onFinish }: VectorAnimationProps) => {
    ;(ref as RefObject<VectorAnimationHandle>).current = mockPlayer
    // Taken anew at each render, so end() runs the handler that saw the latest state.
    mockPlayer.end = onFinish!
    return null
  },
}))

async function draw(count: number, isAnyNewNotification: boolean, hasEnteredForeground: boolean) {
  mockPlayer.play.mockClear()
  const store = createTestStore({
    notifications: { isAnyNewNotification },
    settings: { hasEnteredForeground },
  })
  await render(
    <Provider store={store}>
      <NotificationBell
        numberOfUnreadNotifications={count}
        onPress={jest.fn()}
        accessibilityLabel="Notification"
        accessibilityHint=""
      />
    </Provider>,
  )
  return store
}

test('something new rings twice, and lowers one flag', async () => {
  const store = await draw(3, true, true)
  expect(mockPlayer.play).toHaveBeenCalledTimes(1)
  await act(async () => mockPlayer.end())
  expect(mockPlayer.play).toHaveBeenCalledTimes(2)
  await act(async () => mockPlayer.end())

  // The flag for new notifications is still up, so the wish to ring never went from true to false,
  // and no third ring starts.
  expect(mockPlayer.play).toHaveBeenCalledTimes(2)
  const { settings, notifications } = store.getState()
  expect([settings.hasEnteredForeground, notifications.isAnyNewNotification]).toEqual([false, true])
})

test('coming back without unread notifications rings nothing', async () => {
  await draw(0, false, true)
  expect(mockPlayer.play).not.toHaveBeenCalled()
})

// Thousands are rounded down, so 1999 is 1k and not 2k.
test.each([
  [999, '999'],
  [1999, '1k'],
])('%i unread notifications are told as "%s"', async (count, badge) => {
  await draw(count, false, false)
  expect(screen.getByText(badge)).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: `Notification, ${badge}` })).toBeOnTheScreen()
})
