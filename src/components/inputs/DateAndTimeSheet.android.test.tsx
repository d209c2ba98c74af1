import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { render } from '@testing-library/react-native'
import dayjs from '@/utils/dayjs'
import { DateAndTimeSheet } from './DateAndTimeSheet.android'

jest.mock('@react-native-community/datetimepicker/src/DateTimePickerAndroid', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn() },
}))

const open = jest.mocked(DateTimePickerAndroid.open)
const answer = (moment: string) =>
  open.mock.lastCall![0].onValueChange?.(
    { nativeEvent: { timestamp: 0, utcOffset: 0 } },
    dayjs(moment).toDate(),
  )

test('a day and a time are asked for one after the other, and told together', async () => {
  const calls: string[] = []
  await render(
    <DateAndTimeSheet
      isVisible
      mode="datetime"
      value="2024-05-01T08:05:00"
      minuteInterval={5}
      onChange={() => {}}
      onSave={value => calls.push(value)}
      onClose={() => calls.push('closed')}
    />,
  )
  answer('2024-05-03T00:00')
  expect(open.mock.calls.map(([{ mode, value }]) => [mode, dayjs(value).format()])).toEqual([
    ['date', dayjs('2024-05-01T08:05').format()],
    ['time', dayjs('2024-05-03T08:05').format()],
  ])
  expect(calls).toEqual([])
  answer('2024-05-03T09:30')
  expect(calls).toEqual(['2024-05-03T09:30'])

  open.mock.lastCall![0].onDismiss?.()
  expect(calls.at(-1)).toBe('closed')
})
