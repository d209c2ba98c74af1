import { View } from 'react-native'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { DateTimeWheelsProps } from './DateTimeWheels'
import { DayCalendar } from './DayCalendar'
import { TimeSelects } from './TimeSelects'

export const useWheelsTheme = () => useAppSelector(themeSelector)

const dayOf = (date?: Date) => date && dayjs(date).format(SERVER_FORMAT)

/** A browser's own pickers speak the browser's language, and each looks different. */
export function DateTimeWheels({
  mode,
  value,
  onChange,
  minuteInterval,
  minimumDate,
  maximumDate,
}: DateTimeWheelsProps) {
  const [day = '', time = ''] = mode === 'time' ? ['', value] : value.split('T')
  const change = (newDay: string, newTime: string) =>
    onChange(mode === 'datetime' ? `${newDay}T${newTime}` : newDay || newTime)
  return (
    <View testID="rn-date-time-picker">
      {mode !== 'time' && (
        <DayCalendar
          value={day}
          onChange={newDay => change(newDay, time)}
          first={dayOf(minimumDate)}
          last={dayOf(maximumDate)}
        />
      )}
      {mode !== 'date' && (
        <TimeSelects
          value={time}
          onChange={newTime => change(day, newTime)}
          minuteInterval={minuteInterval}
        />
      )}
    </View>
  )
}
