import Picker from '@react-native-community/datetimepicker'
import { StyleSheet, useColorScheme } from 'react-native'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import dayjs from '@/utils/dayjs'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import type { DateTimePickerProps } from './DateTimePicker'
import { type PickerMode, pickerFormat } from './pickerFormat'

export type DateTimeWheelsProps = {
  mode: PickerMode
  value: string
  onChange: (value: string) => void
  minuteInterval: NonNullable<DateTimePickerProps['minuteInterval']>
  minimumDate?: Date
  maximumDate?: Date
  /** Wheels for a date too. They follow the app's theme, the phone's calendar the phone's. */
  isCalendarHidden?: boolean
}

/** The appearance to draw behind the picker: the phone's calendar follows the phone, not the app. */
export function useWheelsTheme(mode: PickerMode) {
  const appTheme = useAppSelector(themeSelector)
  const phoneTheme = useColorScheme()
  return mode === 'date' ? (phoneTheme ?? undefined) : appTheme
}

/** The phone's own calendar or wheels. */
export function DateTimeWheels({
  mode,
  value,
  onChange,
  isCalendarHidden = false,
  ...limits
}: DateTimeWheelsProps) {
  const { text } = useOldThemedColors()
  const isNorwegian = useAppSelector(getLanguage) !== 'en'
  const format = pickerFormat(mode)
  return (
    <Picker
      testID="rn-date-time-picker"
      {...limits}
      mode={mode}
      display={mode === 'date' && !isCalendarHidden ? 'inline' : 'spinner'}
      locale={isNorwegian ? 'nb-NO' : 'en-GB'}
      textColor={text}
      value={dayjs(value, format).toDate()}
      onValueChange={(_, picked) => onChange(dayjs(picked).format(format))}
      style={styles.picker}
    />
  )
}

const styles = StyleSheet.create({ picker: { alignSelf: 'center' } })
