import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
} from '@react-navigation/native'
import { act, render } from '@testing-library/react-native'
import { useEffect } from 'react'
import { setUnlocked } from '@/modules/session/store/sessionActions'
import { createTestStore } from '@/testing/testStore'
import { holdLock } from './holdLock'
import { NavigationService } from './navigationService'
import { createStackNavigator } from './stackNavigator'

const Main = createStackNavigator()
const Orders = createStackNavigator()
const root = createNavigationContainerRef<ParamListBase>()
/** As a screen below the lock keeps it, to leave once its answer has come. */
let order: NavigationProp<ParamListBase>

const Nothing = () => null
function Order() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  useEffect(() => void (order = navigation), [navigation])
  return null
}
const Tabs = () => (
  <Orders.Navigator>
    <Orders.Screen name="List" component={Nothing} />
    <Orders.Screen name="Order" component={Order} />
  </Orders.Navigator>
)

const setup = { name: 'Onboarding' }
const tabs = { name: 'App', state: { routes: [{ name: 'List' }, { name: 'Order' }] } }
const pin = { name: 'AutomaticAuth' }

async function lockAbove(...below: { name: string }[]) {
  const store = createTestStore({ session: { isLoggedIn: true, isUnlocked: false } })
  await render(
    <NavigationContainer ref={root} initialState={{ routes: [...below, pin] }}>
      <Main.Navigator UNSTABLE_router={holdLock}>
        {['AutomaticAuth', 'Update', 'Onboarding'].map(name => (
          <Main.Screen key={name} name={name} component={Nothing} />
        ))}
        <Main.Screen name="App" component={Tabs} />
      </Main.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(root)
  return store
}
const front = () => root.getRootState()?.routes.at(-1)?.name

test.each<[string, () => void, { name: string }[]?]>([
  ['within the tabs', () => order.navigate('List', undefined, { pop: true })],
  ['back', () => root.goBack()],
  ['to the first screen', () => root.dispatch(StackActions.popToTop())],
  ['by a reset', () => root.reset({ routes: [tabs] })],
  ['to a tab', () => NavigationService.navigate('App', { screen: 'List' })],
  ['by replacing the PIN screen', () => NavigationService.replace('App')],
  ['back to the choice of a new code', () => root.goBack(), [tabs, setup]],
])('a locked app is not led %s', async (_, move, below = [tabs]) => {
  const { dispatch } = await lockAbove(...below)
  await act(move)
  expect(front()).toBe('AutomaticAuth')

  dispatch(setUnlocked(true))
  await act(move)
  expect(front()).not.toBe('AutomaticAuth')
})

test('a locked app can still be led to what ends or renews the session', async () => {
  await lockAbove(tabs)
  await act(() => root.dispatch(StackActions.push('AutomaticAuth')))
  expect(root.getRootState()?.routes).toHaveLength(3)
  await act(() => root.dispatch(CommonActions.navigate('Update')))
  expect(front()).toBe('Update')
})

test('whoever has no code yet chooses one before the app opens', async () => {
  await lockAbove()
  await act(() => NavigationService.navigate('Onboarding'))
  expect(front()).toBe('Onboarding')
})
