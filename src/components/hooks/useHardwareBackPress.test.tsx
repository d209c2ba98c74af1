import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import { act, renderHook } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { onBack } from '../overlay/back'
import { useHardwareBackPress } from './useHardwareBackPress'

const mockListeners: (() => boolean)[] = []
jest.mock('../overlay/back', () => ({
  onBack: (listener: () => boolean) => {
    mockListeners.unshift(listener)
    return () => void mockListeners.splice(mockListeners.indexOf(listener), 1)
  },
}))

const Stack = createStackNavigator()
const container = createNavigationContainerRef<ParamListBase>()
const Settings = () => null
const InScreen = ({ children }: PropsWithChildren) => (
  <NavigationContainer ref={container}>
    <Stack.Navigator>
      <Stack.Screen name="Trip">{() => children}</Stack.Screen>
      <Stack.Screen name="Settings" component={Settings} />
    </Stack.Navigator>
  </NavigationContainer>
)

const press = () => mockListeners.some(listener => listener())

test('a screen that is drawn anew hears of the back button after what has opened above it', async () => {
  const calls: string[] = []
  const { rerender } = await renderHook(
    (distance: number) => useHardwareBackPress(() => calls.push(`trip of ${distance} km`)),
    { initialProps: 0, wrapper: InScreen },
  )
  const close = onBack(() => !!calls.push('list'))
  await rerender(40)
  press()
  close()
  press()
  expect(calls).toEqual(['list', 'trip of 40 km'])
})

test('a screen that is in front again hears of it before what has opened elsewhere', async () => {
  const goBack = jest.fn()
  await renderHook(() => useHardwareBackPress(goBack), { wrapper: InScreen })
  await act(async () => container.dispatch(StackActions.push('Settings')))
  const elsewhere = jest.fn(() => true)
  onBack(elsewhere)
  press()
  expect(goBack).not.toHaveBeenCalled()
  await act(async () => container.dispatch(StackActions.pop()))
  press()
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(elsewhere).toHaveBeenCalledTimes(1)
})
