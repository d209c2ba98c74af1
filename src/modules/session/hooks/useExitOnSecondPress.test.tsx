import { NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { Overlay } from '@/components/overlay/Overlay'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { leaveApp } from './leaveApp'
import { useExitOnSecondPress } from './useExitOnSecondPress'

const mockListeners: (() => boolean)[] = []
jest.mock('@/components/overlay/back', () => ({
  onBack: (listener: () => boolean) => {
    mockListeners.push(listener)
    return () => void mockListeners.splice(mockListeners.indexOf(listener), 1)
  },
}))
jest.mock('./leaveApp', () => ({ leaveApp: jest.fn(() => true) }))

const Stack = createStackNavigator()
const close = jest.fn()

function Home() {
  useExitOnSecondPress()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Text onPress={() => setOpen(true)}>Hours</Text>
      <Overlay isVisible={isOpen} onBack={close} label="Register hours">
        {() => null}
      </Overlay>
    </>
  )
}

/** As on a phone: the newest listener first, until one has dealt with it. */
const pressBack = () => act(async () => void mockListeners.toReversed().some(listen => listen()))

test('the back button closes a form that was opened soon after it had been pressed at home', async () => {
  jest.useFakeTimers()
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  await pressBack()
  await fireEvent.press(screen.getByText('Hours'))
  // The hint at home has gone by then.
  await act(async () => {
    jest.advanceTimersByTime(3000)
  })

  await pressBack()
  await pressBack()
  expect(close).toHaveBeenCalledTimes(2)
  expect(leaveApp).not.toHaveBeenCalled()
})
