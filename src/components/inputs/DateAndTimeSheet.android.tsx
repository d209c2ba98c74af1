import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { useEffect, useEffectEvent } from 'react'
import dayjs from '@/utils/dayjs'
import { useOverlaysLocked } from '../overlay/lock'
import type { DateAndTimeSheetProps } from './DateAndTimeSheet'
import { pickerFormat } from './pickerFormat'

type Part = 'date' | 'time'

/**
 * The system has one dialog for a day and one for a time. Where both are asked for, they follow each other.
 * A lock takes them away.
 */
export function DateAndTimeSheet({
  isVisible,
  mode,
  value,
  onSave,
  onClose,
  minuteInterval,
  minimumDate,
  maximumDate,
}: DateAndTimeSheetProps) {
  const isOpen = !useOverlaysLocked() && isVisible
  const close = useEffectEvent(() => onClose())
  const save = useEffectEvent((picked: string) => onSave(picked))
  const ask = useEffectEvent((part: Part, start: string, take: (picked: string) => void) =>
    DateTimePickerAndroid.open({
      testID: 'rn-date-time-picker',
      mode: part,
      minuteInterval,
      minimumDate,
      maximumDate,
      value: dayjs(start, pickerFormat(mode)).toDate(),
      onValueChange: (_, picked) => take(dayjs(picked).format(pickerFormat(part))),
      onDismiss: () => close(),
      onError: () => close(),
    }),
  )
  const open = useEffectEvent(() => {
    if (mode !== 'datetime') return ask(mode, value, save)
    ask('date', value, day => {
      const time = value.slice(day.length)
      ask('time', day + time, picked => save(`${day}T${picked}`))
    })
  })

  useEffect(() => {
    if (!isOpen) return
    open()
    return () => {
      void DateTimePickerAndroid.dismiss('date')
      void DateTimePickerAndroid.dismiss('time')
    }
  }, [isOpen])
  return null
}
