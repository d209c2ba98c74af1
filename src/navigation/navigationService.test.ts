import type { NavigationAction } from '@react-navigation/native'
import { addBreadcrumb } from '@/platform/crashReports'
import { createTestStore } from '@/testing/testStore'
import { trackScreenView } from '@/utils/analytics'
import { NavigationService } from './navigationService'

jest.mock('@/platform/crashReports')
jest.mock('@/utils/analytics', () => ({ trackScreenView: jest.fn() }))

function container(isReady = true) {
  const actions: NavigationAction[] = []
  const route = { name: '' }
  NavigationService.setTopLevelNavigator({
    isReady: () => isReady,
    dispatch: (action: NavigationAction) => actions.push(action),
    getCurrentRoute: () => route,
  } as never)
  return { actions, route }
}

test('before the container stands, moving the user does nothing', () => {
  createTestStore()
  const { actions } = container(false)
  NavigationService.navigate('Auth', { screen: 'Login' })
  NavigationService.goBack()
  expect(actions).toEqual([])
})

test('open screens are gone back to at every level', () => {
  createTestStore()
  const { actions } = container()
  const params = { screen: 'HomeTab', params: { screen: 'Home', params: { id: 1 } } }
  NavigationService.navigate({ name: 'App', params })
  expect(actions[0]?.payload).toMatchObject({
    name: 'App',
    pop: true,
    params: {
      screen: 'HomeTab',
      pop: true,
      params: { screen: 'Home', pop: true, params: { id: 1 } },
    },
  })
})

test('a change of screen is reported once, and navigators and waiting screens not at all', () => {
  jest.useFakeTimers()
  createTestStore()
  const { route } = container()
  for (const name of ['Login', 'Login', 'OnboardingLoading', 'HomeTab/Home', 'Home2Loading']) {
    // A navigator tells of itself, and right after that of its first screen.
    for (const part of name.split('/')) {
      route.name = part
      NavigationService.trackNavigation()
    }
    jest.runAllTimers()
  }
  jest.useRealTimers()
  expect(jest.mocked(trackScreenView).mock.calls).toEqual([
    ['Login', undefined],
    ['Home', 'Login'],
    ['Home2Loading', 'Home'],
  ])
  expect(addBreadcrumb).toHaveBeenCalledWith(
    expect.objectContaining({ category: 'Navigated', message: 'from: Login to: Home' }),
  )
})

test('a navigation state is copied without its keys', () => {
  const state = {
    index: 1,
    key: 'k',
    routes: [
      { name: 'A', key: 'a', params: { id: 1 } },
      { name: 'B', key: 'b', state: { index: 0, key: 'n', routes: [{ name: 'C', key: 'c' }] } },
    ],
  }
  expect(NavigationService.getResetToState(state as never)).toEqual({
    index: 1,
    routes: [
      { name: 'A', params: { id: 1 } },
      { name: 'B', state: { index: 0, routes: [{ name: 'C' }] } },
    ],
  })
})
