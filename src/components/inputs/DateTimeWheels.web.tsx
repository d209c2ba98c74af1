import { View } from 'react-native'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import type { DateTimeWheelsProps } from './DateTimeWheels'
import { DayCalendar } from './DayCalendar'
import { TimeSelects } from './TimeSelects'

export const useWheelsTheme = () => useAppSelector(themeSelector)

/** A browser's own pickers speak the browser's language, and each looks different. */
export const DateTimeWheels = ({ mode, ...props }: DateTimeWheelsProps) => (
  <View testID="rn-date-time-picker">
    {mode === 'time' ? <TimeSelects {...props} /> : <DayCalendar {...props} />}
  </View>
)
