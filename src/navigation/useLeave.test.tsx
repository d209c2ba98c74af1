import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import {
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { createTestStore } from '@/testing/testStore'
import { NavigationService } from './navigationService'
import { createStackNavigator } from './stackNavigator'
import { useLeave } from './useLeave'

const Main = createStackNavigator()
const Modules = createStackNavigator()
const Sales = createBottomTabNavigator()
const Orders = createStackNavigator()

const Plain = () => null
const Order = () => <Text onPress={useLeave()}>Leave</Text>
const OrderStack = () => (
  <Orders.Navigator>
    <Orders.Screen name="OrderList" component={Plain} />
    <Orders.Screen name="Order" component={Order} />
    <Orders.Screen name="Customer" component={Plain} />
  </Orders.Navigator>
)
const SalesTabs = () => (
  <Sales.Navigator>
    <Sales.Screen name="Orders" component={OrderStack} />
    <Sales.Screen name="Invoices" component={Plain} />
  </Sales.Navigator>
)
const App = () => (
  <Modules.Navigator>
    <Modules.Screen name="Home" component={Plain} />
    <Modules.Screen name="Sales" component={SalesTabs} />
    <Modules.Screen name="Payslip" component={Plain} />
  </Modules.Navigator>
)

type State = PartialState<NavigationState>
type Names = (string | Names)[]

/** Routes by name, each followed by those inside it. */
const toState = (names: Names): State => ({
  routes: names.flatMap((name, index) => {
    const inside = names[index + 1]
    if (typeof name !== 'string') return []
    return { name, ...(Array.isArray(inside) && { state: toState(inside) }) }
  }),
})
const toNames = ({ routes }: State | NavigationState): Names =>
  routes.flatMap(({ name, state }) => (state ? [name, toNames(state)] : name))

const sales = (...open: string[]): Names => ['Sales', ['Orders', open, 'Invoices']]

test.each<[string, Names, string, Names]>([
  ['in front', sales('OrderList', 'Order'), '', sales('OrderList')],
  ['covered', sales('OrderList', 'Order'), 'Customer', sales('OrderList', 'Customer')],
  ['covered, the first of its stack', sales('Order'), 'Customer', sales('Customer')],
  ['alone in its module', ['Home', ...sales('Order')], '', ['Home']],
  ['alone, below a module', ['Home', ...sales('Order')], 'Payslip', ['Home', 'Payslip']],
  ['alone, beside the tab in use', sales('Order'), 'Invoices', sales('Order')],
  ['the only one of all', sales('Order'), '', sales('Order')],
])('a screen that is left after waiting: %s', async (_, open, opened, left) => {
  createTestStore()
  const container = createNavigationContainerRef<Record<string, undefined>>()
  await render(
    <NavigationContainer ref={container} initialState={toState(['App', open])}>
      <Main.Navigator>
        <Main.Screen name="App" component={App} />
      </Main.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(container as never)
  const button = screen.getByText('Leave')
  if (opened) await act(async () => container.navigate(opened))
  await fireEvent.press(button)
  expect(toNames(container.getRootState()!)).toEqual(['App', left])
})
