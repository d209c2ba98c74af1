import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { createTestStore } from '@/testing/testStore'
import { NavigationService } from './navigationService'
import { createStackNavigator } from './stackNavigator'
import { useLeave } from './useLeave'
import { useWayBack } from './useWayBack'

const Main = createStackNavigator()
const Modules = createStackNavigator()
const Orders = createStackNavigator()
const ask = jest.fn()

function Order({ route }: { route: { params?: object } }) {
  useWayBack(!!route.params, ask)
  return <Text onPress={useLeave()}>Leave</Text>
}
const Plain = () => null
const OrderStack = () => (
  <Orders.Navigator>
    <Orders.Screen name="Order" component={Order} />
  </Orders.Navigator>
)
const App = () => (
  <Modules.Navigator>
    <Modules.Screen name="Home" component={Plain} />
    <Modules.Screen name="Orders" component={OrderStack} />
  </Modules.Navigator>
)

async function openOrder(params?: object) {
  createTestStore()
  ask.mockClear()
  const container = createNavigationContainerRef<Record<string, object | undefined>>()
  const orders = { name: 'Orders', state: { routes: [{ name: 'Order', params }] } }
  const app = { name: 'App', state: { routes: [{ name: 'Home' }, orders] } }
  await render(
    <NavigationContainer ref={container} initialState={{ routes: [app] }}>
      <Main.Navigator>
        <Main.Screen name="App" component={App} />
      </Main.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(container as never)
  return container
}

type Container = Awaited<ReturnType<typeof openOrder>>

/** As the phone reports it, from the stack whose screen was swiped. */
const swipe = (container: Container) => {
  const { key: target, routes } = container.getRootState()!.routes[0]!.state!
  container.dispatch({ ...StackActions.pop(), target, source: routes.at(-1)?.key })
}

test.each([
  ['the back button', (container: Container) => container.goBack()],
  ['a swipe', swipe],
])('%s asks where there is something to lose', async (_, goBack) => {
  const unchanged = await openOrder()
  await act(async () => goBack(unchanged))
  expect([ask.mock.calls.length, unchanged.getCurrentRoute()?.name]).toEqual([0, 'Home'])

  const changed = await openOrder({ isChanged: true })
  await act(async () => goBack(changed))
  expect([ask.mock.calls.length, changed.getCurrentRoute()?.name]).toEqual([1, 'Order'])
  await fireEvent.press(screen.getByText('Leave'))
  expect([ask.mock.calls.length, changed.getCurrentRoute()?.name]).toEqual([1, 'Home'])
})

test('whoever is led elsewhere is not held up', async () => {
  const container = await openOrder({ isChanged: true })
  await act(async () => NavigationService.navigate('Home'))
  expect([ask.mock.calls.length, container.getCurrentRoute()?.name]).toEqual([0, 'Home'])
})
