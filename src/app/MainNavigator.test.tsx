import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { onBack } from '@/components/overlay/back'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { toastActions } from '@/store/toastSlice'
import { createTestStore } from '@/testing/testStore'
import { MainNavigator } from './MainNavigator'

// The rest of the app isn't needed here.
jest.mock('@/navigation/fetchAhead', () => ({ addScript: () => {}, fetchAhead: async () => {} }))

/** Those of the back button. The newest goes first. */
const mockListeners: (() => boolean)[] = []
jest.mock('@/components/overlay/back', () => ({
  onBack: (listener: () => boolean) => {
    mockListeners.push(listener)
    return () => void mockListeners.splice(mockListeners.indexOf(listener), 1)
  },
}))

async function open() {
  const session = { isLoggedIn: true, isBootstrapAppDone: true, isUnlocked: true }
  const store = createTestStore({ session })
  await render(
    <Provider store={store as never}>
      <MainNavigator />
    </Provider>,
  )
  return store
}

test('an app that is drawn anew while it lives is locked again', async () => {
  const store = await open()
  expect(selectIsLocked(store.getState())).toBe(true)
})

test('an open sheet hears of the back button first, also once the network is lost', async () => {
  const { dispatch } = await open()
  const close = () => true
  onBack(close)
  await act(async () => void dispatch(toastActions.setNetworkOut()))
  expect(mockListeners.at(-1)).toBe(close)
})
