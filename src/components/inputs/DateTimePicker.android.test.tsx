import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { act, render } from '@testing-library/react-native'
import dayjs from '@/utils/dayjs'
import { setOverlaysLocked } from '../overlay/lock'
import { DateTimePicker } from './DateTimePicker.android'

jest.mock('@react-native-community/datetimepicker/src/DateTimePickerAndroid', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn() },
}))

test('the dialog opens once, whatever is drawn behind it, and answers the newest drawing', async () => {
  const open = jest.mocked(DateTimePickerAndroid.open)
  const calls: string[] = []
  const draw = (drawing: number) => (
    <DateTimePicker
      visible
      mode="time"
      date="07:30"
      onRequestClose={() => calls.push(`close ${drawing}`)}
      onChangeDate={time => calls.push(`${time} ${drawing}`)}
    />
  )
  const { rerender } = await render(draw(1))
  await rerender(draw(2))
  // Opening it again would turn it back to the time it started with.
  expect(open).toHaveBeenCalledTimes(1)

  const picked = dayjs('08:05', 'HH:mm').toDate()
  open.mock.calls[0]![0].onValueChange?.({ nativeEvent: { timestamp: 0, utcOffset: 0 } }, picked)
  expect(calls).toEqual(['close 2', '08:05 2'])
})

test('a lock takes the dialog away', async () => {
  await render(<DateTimePicker visible onRequestClose={() => {}} onChangeDate={() => {}} />)
  expect(DateTimePickerAndroid.dismiss).not.toHaveBeenCalledWith('date')
  await act(() => setOverlaysLocked(true))
  expect(DateTimePickerAndroid.dismiss).toHaveBeenCalledWith('date')
})
