/*
 * Checks Header's two choices: who handles a press on its left control, and whether the title or
 * the replacement component is shown. A bare navigation context with only goBack stands behind the
 * press test.
 */
import { NavigationContext } from '@react-navigation/native'
import { render, screen, userEvent } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Header } from './Header'

test('its left control goes back one screen unless the caller takes the press', async () => {
  const goBack = jest.fn()
  const onLeftPress = jest.fn()
  const show = (header: React.ReactNode) =>
    render(<NavigationContext value={{ goBack } as any}>{header}</NavigationContext>)
  const press = () => userEvent.press(screen.getByTestId('HeaderBackButton'))

  await show(<Header title="Bank" leftComponent={<Text>Close</Text>} />)
  await press()
  expect(goBack).toHaveBeenCalledTimes(1)

  await show(<Header title="Bank" onLeftPress={onLeftPress} />)
  await press()
  expect(onLeftPress).toHaveBeenCalledTimes(1)
  // Still one call, from the first header: the caller's handler replaces going back and isn't run
  // in addition to it.
  expect(goBack).toHaveBeenCalledTimes(1)
})

test.each([
  ['Bank', 'Bank'],
  ['', 'own title'],
])('with the title "%s" it shows "%s"', async (title, shown) => {
  await render(<Header title={title} titleComponent={<Text>own title</Text>} />)
  // The pattern matches any text, and getByText fails on more than one match, so this also proves
  // that title and replacement aren't shown together.
  expect(screen.getByText(/./)).toHaveTextContent(shown)
})
