/*
 * Draws the days of a week side by side, one CalendarDayEntry for each day that useDayFigures
 * returns. Because it is memoized, a render of the parent passes it by while its props are the
 * same, so `onDateChange` has to keep its identity for that to work.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DateKey, WeekKey } from '../store/records'
import { CalendarDayEntry } from './CalendarDayEntry'
import { useDayFigures } from './useDayFigures'

type WeekEntryProps = {
  week: WeekKey
  selectedDate: DateKey
  onDateChange: (date: DateKey) => void
}

/** One page of the calendar strip. */
// The pager makes its pages anew at every turn.
export const WeekEntry = memo(function WeekEntry({
  week,
  selectedDate,
  onDateChange,
}: WeekEntryProps) {
  return (
    <View style={styles.page}>
      {useDayFigures(week).map(day => (
        <CalendarDayEntry
          key={day.date}
          {...day}
          isSelected={day.date === selectedDate}
          onDateChange={onDateChange}
        />
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  page: { flex: 1, flexDirection: 'row', alignItems: 'center' },
})
