import { memo } from 'react'
import { View } from 'react-native'
import { chosen } from '@/components/access/chosen'
import { Touchable } from '@/components/buttons/Touchable'
import { useToday } from '@/components/hooks/useToday'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useGetCompanyHolidaysQuery } from '@/modules/salary/store/vacationApi'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale, HUMAN_READABLE_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { numberAsLocalizedString } from '@/utils/numbers'
import type { DateKey } from '../store/records'
import { createEntryStyles } from './entryStyles'

const MOST_MARKS = 3
/** Larger ones would break the number in two, and half of it would lie outside its circle. */
const limited = { maxFontSizeMultiplier: 1.5 }

type CalendarDayEntryProps = {
  date: DateKey
  /** Undefined while they aren't known. */
  hours?: number
  /** Of the day's entries; the first three are shown. */
  colors?: string[]
  isSelected: boolean
  onDateChange?: (date: DateKey) => void
  isWeekend?: boolean
}

/** A day of the calendar's headers: what was logged, and the way to it. */
// Most days of a week stay as they are when another one is chosen.
export const CalendarDayEntry = memo(function CalendarDayEntry({
  date,
  hours,
  colors = [],
  isSelected,
  onDateChange,
  isWeekend = false,
}: CalendarDayEntryProps) {
  const language = useAppSelector(getLanguage)
  const day = dayjs(date).locale(getLocale(language))
  const { data: holidays = [] } = useGetCompanyHolidaysQuery(day.format('YYYY'))
  const marks = colors.slice(0, MOST_MARKS)
  const styles = createEntryStyles(
    marks.length,
    useToday() === date,
    isSelected,
    useOldThemedColors(),
    isWeekend,
    holidays.includes(date),
  )

  return (
    <Touchable
      {...chosen(isSelected)}
      accessibilityLabel={day.format(HUMAN_READABLE_FORMAT)}
      disabled={!onDateChange}
      onPress={() => onDateChange?.(date)}
      style={styles.cell}
    >
      <Text style={styles.weekday}>{day.format('dddd').charAt(0).toUpperCase()}</Text>
      <View style={styles.circle}>
        <Text {...limited} style={styles.date}>
          {day.format('D')}
        </Text>
      </View>
      <View style={styles.marks}>
        {marks.map((color, index) => (
          // Two entries may well have the same colour.
          // oxlint-disable-next-line react/no-array-index-key
          <View key={index} style={[styles.mark, { backgroundColor: color }]} />
        ))}
      </View>
      <Text style={styles.hours}>
        {hours === undefined ? '–' : numberAsLocalizedString(hours, language)}
      </Text>
    </Touchable>
  )
})
