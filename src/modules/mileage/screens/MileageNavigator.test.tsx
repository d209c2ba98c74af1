import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { askFirst } from '@/api/askFirst'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { createTestStore } from '@/testing/testStore'
import { mileageActions as actions } from '../store/mileageSlice'
import { MileageNavigator } from './MileageNavigator'

jest.mock('@/api/askFirst')
jest.mock('./RoutePointsScreen', () => ({ RoutePointsScreen: () => null }))
jest.mock('./TollStationsScreen', () => ({ TollStationsScreen: () => null }))

const Reports = createStackNavigator()
const List = () => null

async function openList() {
  const store = createTestStore()
  const container = createNavigationContainerRef<ParamListBase>()
  await render(
    <Provider store={store as never}>
      <NavigationContainer ref={container}>
        <Reports.Navigator>
          <Reports.Screen name="List" component={List} />
          <Reports.Screen name="Mileage" component={MileageNavigator} />
        </Reports.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  const openTrip = () =>
    act(async () => {
      store.dispatch(actions.reset())
      container.dispatch(StackActions.push('Mileage'))
    })
  return { ...store, container, openTrip }
}

test('a swipe asks before it throws a trip away', async () => {
  const { container, openTrip } = await openList()
  await openTrip()
  await act(async () => container.dispatch(StackActions.pop()))
  expect(askFirst).toHaveBeenCalledTimes(1)
  expect(container.getCurrentRoute()?.name).toBe('MileageTab0')
})

test('a trip that is opened once more with a second tap is the one that is filled in', async () => {
  const { container, openTrip, dispatch, getState } = await openList()
  await openTrip()
  await act(async () => void dispatch(actions.setPurpose('Below')))
  await act(async () => container.dispatch(StackActions.push('List')))
  await openTrip()
  await act(async () => void dispatch(actions.reset()))
  const [, below, , front] = container.getRootState()!.routes
  expect(getState().mileage).toMatchObject({
    wizard: front?.key,
    below: { wizard: below?.key, purpose: 'Below' },
  })
})
