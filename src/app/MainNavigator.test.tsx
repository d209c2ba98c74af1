import { render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { createTestStore } from '@/testing/testStore'
import { MainNavigator } from './MainNavigator'

// The rest of the app isn't needed here.
jest.mock('@/navigation/fetchAhead', () => ({ addScript: () => {}, fetchAhead: async () => {} }))

test('an app that is drawn anew while it lives is locked again', async () => {
  const session = { isLoggedIn: true, isBootstrapAppDone: true, isUnlocked: true }
  const store = createTestStore({ session })
  await render(
    <Provider store={store as never}>
      <MainNavigator />
    </Provider>,
  )
  expect(selectIsLocked(store.getState())).toBe(true)
})
