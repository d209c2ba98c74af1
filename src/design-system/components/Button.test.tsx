/*
 * Renders Button and checks what a user would see or set off: its colours per type and state, and
 * when presses get through. The colour cases run through one helper that reads the flattened
 * styles of the pill and its label. The two press tests count calls to onPress, first around a
 * promise that is still pending and then around the loading and disabled flags.
 */
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { defaultColors } from '../colors'
import { Button, type ButtonProps } from './Button'

const { button } = defaultColors
const custom = { default: '#111111', active: '#222222' }

/**
 * The styles are arrays in which later entries win, so they are flattened before the colour is
 * read.
 */
const paintOf = async (props: ButtonProps) => {
  await render(<Button title="Lagre" testID="button" {...props} />)
  return {
    background: StyleSheet.flatten(screen.getByTestId('button').props.style).backgroundColor,
    label: StyleSheet.flatten(screen.getByText('Lagre').props.style).color,
  }
}

// Each row gives the props, the expected background and the expected label colour. The tertiary
// rows show the custom colour moving from the background to the label.
test.each<[ButtonProps, string, string]>([
  [{}, button.color, button.text],
  [{ buttonColor: custom }, '#111111', button.text],
  [{ buttonColor: custom, disabled: true }, button.color_disabled, button.text_disabled],
  [{ type: 'secondary', buttonColor: custom }, '#111111', button.text_secondary],
  [{ type: 'tertiary', buttonColor: custom }, 'transparent', '#111111'],
  [{ type: 'tertiary', disabled: true }, 'transparent', button.text_disabled],
])('%j is painted %s with a label in %s', async (props, background, label) => {
  expect(await paintOf(props)).toEqual({ background, label })
})

test('a press is not repeated while its work is running', async () => {
  // Each call of onPress stores its own resolver here, so finish settles the promise of the latest
  // call.
  let finish = () => {}
  const onPress = jest.fn(() => new Promise<void>(resolve => (finish = resolve)))
  await render(<Button title="Send" onPress={onPress} />)
  const press = () => fireEvent.press(screen.getByRole('button'))

  await press()
  await press()
  expect(onPress).toHaveBeenCalledTimes(1)

  // Waiting inside act lets what follows the settled promise run before the next press.
  await act(async () => finish())
  await press()
  expect(onPress).toHaveBeenCalledTimes(2)
})

test('a loading button still takes presses, a disabled one does not', async () => {
  const onPress = jest.fn()
  await render(<Button title="Send" loading onPress={onPress} />)
  await userEvent.press(screen.getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)

  await screen.rerender(<Button title="Send" loading disabled onPress={onPress} />)
  await userEvent.press(screen.getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)
})
