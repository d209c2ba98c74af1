import { scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale, mondayOfWeek } from '@/utils/dates'
import { GRID_LEFT_SIDE_WIDTH, shareOf } from '../gridSizes'
import type { DateKey, WeekKey } from '../store/records'
import { roundToTwoDecimals } from '../timeFormats'
import { CalendarDayEntry } from './CalendarDayEntry'
import { useDayFigures } from './useDayFigures'

type CalendarWeekProps = { weekNumber: WeekKey; onDateChange: (date: DateKey) => void }

/** The header of a page of the week view. */
export function CalendarWeek({ weekNumber, onDateChange }: CalendarWeekProps) {
  const language = useAppSelector(getLanguage)
  const { timesheet, border, text } = useOldThemedColors()
  const today = useToday()
  const monday = mondayOfWeek(weekNumber).locale(getLocale(language))

  return (
    <View
      style={[styles.row, { backgroundColor: timesheet.background, borderBottomColor: border }]}
    >
      <View style={styles.week}>
        <Text {...limited} style={[styles.large, { color: text }]}>
          {monday.format('MMM')}
        </Text>
        <Text {...limited} textKey={TEXT.WEEK} style={[styles.small, { color: text }]} />
        <Text {...limited} style={[styles.large, { color: text }]}>
          {monday.format('WW')}
        </Text>
      </View>
      {useDayFigures(weekNumber).map(day => (
        <CalendarDayEntry
          key={day.date}
          {...day}
          hours={day.hours && roundToTwoDecimals(day.hours)}
          isSelected={day.date === today}
          onDateChange={onDateChange}
        />
      ))}
    </View>
  )
}

/** The column is as wide as that of the hours below. */
const limited = { maxFontSizeMultiplier: 1.2 }

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scale(110),
    borderBottomWidth: 1,
  },
  week: { width: shareOf(GRID_LEFT_SIDE_WIDTH), alignItems: 'center' },
  large: { fontSize: scale(24) },
  small: { fontSize: scale(18) },
})
