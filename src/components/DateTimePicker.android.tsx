import Picker from '@react-native-community/datetimepicker'
import dayjs from '@/utils/dayjs'
import type { DateTimePickerProps } from './DateTimePicker'
import { pickerFormat } from './pickerFormat'

export function DateTimePicker({
  visible,
  mode = 'date',
  date,
  onChangeDate,
  onRequestClose,
  minuteInterval,
  displayAndroid = 'default',
}: DateTimePickerProps) {
  if (!visible) return null
  const format = pickerFormat(mode)
  return (
    <Picker
      testID="rn-date-time-picker"
      mode={mode}
      value={(date ? dayjs(date, format) : dayjs()).toDate()}
      display={displayAndroid}
      minuteInterval={minuteInterval}
      onDismiss={onRequestClose}
      onValueChange={(_, picked) => {
        onRequestClose()
        onChangeDate(dayjs(picked).format(format))
      }}
    />
  )
}

export default DateTimePicker
