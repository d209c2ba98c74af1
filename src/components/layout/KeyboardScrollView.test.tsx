import { act, render, screen } from '@testing-library/react-native'
import { Keyboard, StyleSheet, Text } from 'react-native'
import { KeyboardScrollView } from './KeyboardScrollView.android'

const { default: measures } = jest.requireActual<{ default: { measureInWindow: jest.Mock } }>(
  '@react-native/jest-preset/jest/MockNativeMethods',
)

test('the room ends where the keyboard begins, also below a header and above tabs', async () => {
  const tell = new Map<string, (event?: unknown) => void>()
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    tell.set(name, listener as never)
    return { remove: () => {} } as never
  })
  measures.measureInWindow.mockImplementation(answer => answer(0, 100, 390, 650))
  await render(
    <KeyboardScrollView>
      <Text>Comment</Text>
    </KeyboardScrollView>,
  )
  const covered = () => StyleSheet.flatten(screen.root?.props.style).paddingBottom
  await act(async () => tell.get('keyboardDidShow')?.({ endCoordinates: { screenY: 500 } }))
  expect(covered()).toBe(250)
  await act(async () => tell.get('keyboardDidHide')?.())
  expect(covered()).toBe(0)
})
