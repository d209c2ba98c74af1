import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useEffect, useEffectEvent } from 'react'
import dayjs from '@/utils/dayjs'
import { useOverlaysLocked } from '../overlay/lock'
import type { DateTimePickerProps } from './DateTimePicker'
import { pickerFormat } from './pickerFormat'

/**
 * The system's dialog. The library's own element opens it anew whenever a handler changes, which puts
 * it back to where it started and forgets the new handler. It lies above the PIN screen too, so a lock
 * takes it away.
 */
export function DateTimePicker({
  visible,
  mode = 'date',
  date,
  onChangeDate,
  onRequestClose,
  minuteInterval,
  displayAndroid = 'default',
}: DateTimePickerProps) {
  const isOpen = !useOverlaysLocked() && visible
  const close = useEffectEvent(() => onRequestClose())
  const pick = useEffectEvent((picked: Date) => {
    onRequestClose()
    onChangeDate(dayjs(picked).format(pickerFormat(mode)))
  })
  const open = useEffectEvent(() => {
    const value = date ? dayjs(date, pickerFormat(mode)) : dayjs()
    DateTimePickerAndroid.open({
      testID: 'rn-date-time-picker',
      mode,
      value: value.toDate(),
      display: displayAndroid,
      minuteInterval,
      onValueChange: (_, picked) => pick(picked),
      onDismiss: () => close(),
      onError: () => close(),
    })
  })

  useEffect(() => {
    if (!isOpen) return
    open()
    return () => void DateTimePickerAndroid.dismiss(mode)
  }, [isOpen, mode])
  return null
}

export default DateTimePicker
