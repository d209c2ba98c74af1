import { ScrollView, StyleSheet, View } from 'react-native'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Base } from '@/components/theme'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import type { EditedItem } from '../../components/EditEntryModal'
import { createWeekDays } from '../../dateKeys'
import { useTimesheetDayEntries, useTimesheetWeekEntries } from '../../entryHooks'
import { GRID_LEFT_SIDE_WIDTH, shareOf } from '../../gridSizes'
import { keyOf } from '../../keyOf'
import type { DateKey, ShownEntry, WeekKey } from '../../store/records'
import {
  selectCanCopyLastWeek,
  selectIsRefreshing,
  selectIsWeekRead,
} from '../../store/timesheetSelectors'
import { NoHours } from '../NoHours'
import { useBlockLook } from './useBlockLook'
import { WeekBlock } from './WeekBlock'

export type WeekContentProps = {
  weekNumber: WeekKey
  onRefresh: () => void
  onEntryPress: (entry: EditedItem) => void
  onEntryLongPress: (entry: ShownEntry) => void
}

/** The hours of a week, each day's stacked in a column of its own. */
export function WeekContent({ weekNumber, onRefresh, ...handlers }: WeekContentProps) {
  const isRefreshing = useAppSelector(selectIsRefreshing)
  const days = createWeekDays(weekNumber)
  const isEmpty = !useTimesheetWeekEntries(days).length
  const isRead = useAppSelector(selectIsWeekRead(weekNumber))
  const isCopyOffered = useAppSelector(
    state => selectCanCopyLastWeek(weekNumber)(state) && !selectIsReadOnly(state),
  )
  return (
    <ScrollView
      style={styles.list}
      contentContainerStyle={styles.content}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
    >
      {isEmpty && isRead && !isCopyOffered && <NoHours />}
      <View style={styles.columns}>
        {days.map(date => (
          <Column key={date} date={date} {...handlers} />
        ))}
      </View>
    </ScrollView>
  )
}

type ColumnProps = Pick<WeekContentProps, 'onEntryPress' | 'onEntryLongPress'> & { date: DateKey }

function Column({ date, onEntryPress, onEntryLongPress }: ColumnProps) {
  const { gap, lookOf } = useBlockLook()
  return (
    <View style={styles.column}>
      {useTimesheetDayEntries(date).map((entry, index) => (
        <WeekBlock
          key={keyOf(entry, index)}
          entry={entry}
          {...lookOf(entry, entry.hours)}
          onPress={() => onEntryPress(entry)}
          onLongPress={() => onEntryLongPress(entry)}
          style={[styles.block, gap]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { flex: 1, marginTop: Base.spacing.xs },
  content: { paddingBottom: 100 },
  columns: { flexDirection: 'row', paddingLeft: shareOf(GRID_LEFT_SIDE_WIDTH) },
  column: { flex: 1 },
  block: { width: '98%', alignSelf: 'center' },
})
