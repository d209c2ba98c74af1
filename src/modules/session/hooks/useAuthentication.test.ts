import { renderHook } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'
import { NavigationService } from '@/navigation/navigationService'
import { createTestStore } from '@/testing/testStore'
import { selectIsLocked } from '../store/sessionSelectors'
import { useAuthentication } from './useAuthentication'

const MINUTE = 60_000

test.each([
  ['a second short of 21 minutes', 21 * MINUTE - 1000, true, true, false, 0],
  ['21 minutes', 21 * MINUTE, true, true, true, 0],
  ['21 minutes from the session-expired screen', 21 * MINUTE, false, true, true, 0],
  // Nothing could unlock the app.
  ['21 minutes without a PIN code', 21 * MINUTE, true, false, false, 1],
])('an absence of %s', async (_, absence, isUnlocked, isPinCodeEnabled, isLocked, logouts) => {
  const store = createTestStore({
    session: { isLoggedIn: true, isUnlocked },
    settings: { isPinCodeEnabled },
  })
  const push = jest.spyOn(NavigationService, 'dispatch').mockClear()
  const listen = jest.spyOn(AppState, 'addEventListener')
  await renderHook(useAuthentication)
  const change = listen.mock.lastCall![1] as (state: AppStateStatus) => void

  const now = jest.spyOn(Date, 'now').mockReturnValue(0)
  change('inactive')
  change('background')
  now.mockReturnValue(absence)
  change('active')
  change('active')
  now.mockRestore()

  expect(selectIsLocked(store.getState())).toBe(isLocked)
  expect(push).toHaveBeenCalledTimes(isLocked ? 1 : 0)
  expect(store.actions.filter(({ type }) => type === 'SESSION:FORCED_LOGOUT')).toHaveLength(logouts)
})
