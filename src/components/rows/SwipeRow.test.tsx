import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SwipeRow } from './SwipeRow'

test('a screen reader finds what can be done with a row, as long as it can be done', async () => {
  const onPress = jest.fn()
  const row = (isDisabled: boolean) => (
    <SwipeRow
      actions={[{ label: 'Delete, Taxi', icon: 'DeleteIcon', onPress }]}
      isDisabled={isDisabled}
    >
      <Text>Taxi</Text>
    </SwipeRow>
  )
  const { rerender } = await render(row(false), { wrapper: GestureHandlerRootView })
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Delete, Taxi' }))
  await press()
  await rerender(row(true))
  await press()
  expect(onPress).toHaveBeenCalledTimes(1)
})
