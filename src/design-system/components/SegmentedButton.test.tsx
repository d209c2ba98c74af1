/*
 * Presses both options in turn and compares the reported values, in order, with what each
 * combination of props should let through.
 */
import { render, screen, userEvent } from '@testing-library/react-native'
import { SegmentedButton } from './SegmentedButton'

const options = [
  { label: 'Clock', value: true },
  { label: 'Hours', value: false },
]

// An option that is already chosen reports nothing. The value "none" matches neither option, so
// both report.
test.each([
  [{ selectedValue: true }, [false]],
  [{ selectedValue: false }, [true]],
  [{ selectedValue: 'none' }, [true, false]],
  [{ selectedValue: true, disabled: true }, []],
  [{ selectedValue: true, isLoading: true }, []],
])('with %j, pressing every option reports %j', async (props, reported) => {
  const onValueChange = jest.fn()
  await render(
    <SegmentedButton<boolean | string>
      options={options}
      onValueChange={onValueChange}
      {...props}
    />,
  )
  // These ids are the defaults that the component builds from each option's value.
  await userEvent.press(screen.getByTestId('Segmented_Button_Item_true'))
  await userEvent.press(screen.getByTestId('Segmented_Button_Item_false'))

  expect(onValueChange.mock.calls.flat()).toEqual(reported)
})
