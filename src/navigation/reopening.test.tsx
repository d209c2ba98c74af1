import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { StandingContext } from '@/components/overlay/standing'
import { setUnlocked } from '@/modules/session/store/sessionActions'
import { createTestStore } from '@/testing/testStore'
import { tellReopened, useReopening, useRetry } from './reopening'

let mockIsFocused: boolean
let mockReturns: number
let mockLosses: number
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => mockIsFocused,
  useRoute: () => ({ key: 'Orders-1', name: 'Orders' }),
}))
jest.mock('@/api/contact', () => ({
  countLosses: () => mockLosses,
  useReturns: () => mockReturns,
}))

const readAgain = jest.fn()
const retry = jest.fn()

function Failed() {
  useRetry(retry)
  return null
}
function List() {
  useReopening(readAgain)
  return <Failed />
}

async function open(screen: () => React.ReactNode, lossesBefore = 0) {
  mockIsFocused = true
  mockReturns = 0
  mockLosses = lossesBefore
  jest.clearAllMocks()
  const store = createTestStore({ session: { isLoggedIn: true, isUnlocked: true } })
  const Screen = screen
  const draw = () => (
    <Provider store={store as never}>
      <Screen />
    </Provider>
  )
  const { rerender } = await render(draw())
  return {
    /** What happens, and whether the screen is in front after it. */
    after: async (happens: () => unknown, isFocused = true) => {
      mockIsFocused = isFocused
      await act(async () => void happens())
      await rerender(draw())
    },
    setUnlocked: (isUnlocked: boolean) => store.dispatch(setUnlocked(isUnlocked)),
  }
}

const loseAndReturn = () => {
  mockReturns = ++mockLosses
}

test('a list is read again after an unlock, a return of the network, and a tapped notification', async () => {
  const { after, setUnlocked } = await open(List)
  await after(() => tellReopened('Payslip'))
  expect(readAgain).not.toHaveBeenCalled()
  await after(() => tellReopened('Orders'))
  expect(readAgain).toHaveBeenCalledTimes(1)
  await after(loseAndReturn)
  expect(readAgain).toHaveBeenCalledTimes(2)
  await after(() => setUnlocked(false))
  expect(readAgain).toHaveBeenCalledTimes(2)
  await after(() => setUnlocked(true))
  expect(readAgain).toHaveBeenCalledTimes(3)
  // Its failed state leaves that to the list.
  expect(retry).not.toHaveBeenCalled()
})

test('what got lost before a list was opened is nothing to it, but what has failed on it is read', async () => {
  const { after, setUnlocked } = await open(List, 2)
  await after(() => (mockReturns = mockLosses))
  expect([readAgain, retry].map(({ mock }) => mock.calls.length)).toEqual([0, 1])
  await after(() => setUnlocked(false))
  await after(() => setUnlocked(true))
  await after(loseAndReturn)
  expect([readAgain, retry].map(({ mock }) => mock.calls.length)).toEqual([2, 1])
})

test('a screen that shows what was asked for before it opened reads also that again', async () => {
  const { after } = await open(() => {
    useReopening(readAgain, true)
    return null
  }, 2)
  await after(() => (mockReturns = mockLosses))
  expect(readAgain).toHaveBeenCalledTimes(1)
})

test('a list below another screen is read once, when it comes to the front', async () => {
  const { after, setUnlocked } = await open(List)
  await after(() => setUnlocked(false), false)
  await after(() => setUnlocked(true), false)
  await after(loseAndReturn, false)
  expect(readAgain).not.toHaveBeenCalled()
  await after(() => {})
  await after(() => {})
  expect(readAgain).toHaveBeenCalledTimes(1)
})

test('what has failed on any other screen is read once for each return of the network', async () => {
  const { after } = await open(Failed)
  await after(loseAndReturn)
  await after(() => {})
  expect(retry).toHaveBeenCalledTimes(1)
})

test('what has failed in a sheet above a list is read again beside the list', async () => {
  const { after } = await open(() => (
    <>
      <List />
      <StandingContext value>
        <Failed />
      </StandingContext>
    </>
  ))
  await after(loseAndReturn)
  expect([readAgain, retry].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})
