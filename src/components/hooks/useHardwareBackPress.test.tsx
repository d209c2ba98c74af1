import { NavigationContainer } from '@react-navigation/native'
import { renderHook } from '@testing-library/react-native'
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
const InScreen = ({ children }: PropsWithChildren) => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Trip">{() => children}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
)

test('a screen that is drawn anew hears of the back button after what has opened above it', async () => {
  const calls: string[] = []
  const press = () => mockListeners.some(listener => listener())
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
