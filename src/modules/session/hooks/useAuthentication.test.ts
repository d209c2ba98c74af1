import { renderHook } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'
import { NavigationService } from '@/navigation/navigationService'
import { createTestStore } from '@/testing/testStore'
import { selectIsLocked } from '../store/sessionSelectors'
import type { LoginAccount } from '../store/types'
import { useAuthentication } from './useAuthentication'

const MINUTE = 60_000

type Absence = {
  /** By the phone's clock, which somebody may have set. */
  byClock?: number
  /** As it was, for as long as the phone didn't sleep. */
  awake?: number
  isLoggedIn?: boolean
  isChoosing?: boolean
  isUnlocked?: boolean
  isPinCodeEnabled?: boolean
  screen?: string
}

test.each<[string, Absence, string]>([
  ['a second short of 21 minutes', { byClock: 21 * MINUTE - 1000 }, 'unlocked'],
  ['21 minutes', { byClock: 21 * MINUTE }, 'locked'],
  ['21 minutes, the clock put back to the start', { byClock: 0, awake: 21 * MINUTE }, 'locked'],
  ['a sleep, the clock put back beyond the start', { byClock: -21 * MINUTE }, 'locked'],
  ['21 minutes from the session-expired screen', { isUnlocked: false }, 'locked'],
  ['21 minutes from the login screen', { isLoggedIn: false }, 'unlocked'],
  // A press there would sign in whoever holds the phone.
  [
    '21 minutes from the choice of companies',
    { isLoggedIn: false, isChoosing: true },
    'begun anew',
  ],
  // Nothing could unlock the app.
  ['21 minutes without a PIN code', { isPinCodeEnabled: false }, 'logged out'],
  // The password can, and on the sign-on service's page it may take its time.
  [
    '21 minutes from the PIN screen without a PIN code',
    { isPinCodeEnabled: false, screen: 'PincodeLogin' },
    'locked',
  ],
])('an absence of %s', async (_, absence, end) => {
  const { byClock = 21 * MINUTE, awake = 0 } = absence
  const { isLoggedIn = true, isUnlocked = true, isPinCodeEnabled = true } = absence
  const accounts = absence.isChoosing ? [{} as LoginAccount] : []
  const store = createTestStore({
    session: { isLoggedIn, isUnlocked, newAccounts: { loading: false, accounts } },
    settings: { isPinCodeEnabled },
  })
  const getCurrentRoute = () => ({ name: absence.screen })
  jest.spyOn(NavigationService, 'getNavigator').mockReturnValue({ getCurrentRoute } as never)
  const push = jest.spyOn(NavigationService, 'dispatch').mockClear()
  const listen = jest.spyOn(AppState, 'addEventListener')
  await renderHook(useAuthentication)
  const change = listen.mock.lastCall![1] as (state: AppStateStatus) => void

  const clock = jest.spyOn(Date, 'now').mockReturnValue(0)
  const sinceStart = jest.spyOn(performance, 'now').mockReturnValue(0)
  change('inactive')
  clock.mockReturnValue(byClock)
  sinceStart.mockReturnValue(awake)
  change('background')
  change('active')
  change('active')
  clock.mockRestore()
  sinceStart.mockRestore()

  // A logout takes its time, and hides the app meanwhile.
  const isLocked = end === 'locked' || end === 'logged out'
  expect(selectIsLocked(store.getState())).toBe(isLocked)
  expect(push).toHaveBeenCalledTimes(isLocked ? 1 : 0)
  const logouts = store.actions.filter(({ type }) => type === 'SESSION:FORCED_LOGOUT')
  expect(logouts).toHaveLength(end === 'logged out' ? 1 : 0)
  const { isPasswordAsked, newAccounts } = store.getState().session
  expect(isPasswordAsked).toBe(end === 'logged out' || end === 'begun anew')
  expect(newAccounts.accounts).toEqual([])
})
