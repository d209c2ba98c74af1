import { ScrollView, StyleSheet, type ViewStyle } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Motion } from '@/components/layout/Motion'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
import { Base, Colors } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useAppSelector } from '@/store/hooks'
import { HourIndicator } from '../../components/HourIndicator'
import { HourLines } from '../../components/HourLines'
import { createWeekDays, weekKey } from '../../dateKeys'
import { useTimesheetEntriesWithStyles } from '../../entryHooks'
import { calcHeight } from '../../entryPlacement'
import {
  GRID_LEFT_SIDE_WIDTH,
  HOUR_HEIGHT_COMPACT,
  shareOf,
  WEEK_VIEW_MAX_WIDTH,
} from '../../gridSizes'
import { keyOf } from '../../keyOf'
import type { DateKey } from '../../store/records'
import { defaultStartTimeSelector, selectIsRefreshing } from '../../store/timesheetSelectors'
import { FreeHours } from '../FreeHours'
import { useGridScroll, useStartOfDay } from '../useGridScroll'
import { useBlockLook } from './useBlockLook'
import { WeekBlock } from './WeekBlock'
import type { WeekContentProps } from './WeekContent'

/** The hours of a week at their time of day. */
export function WeekGridContent({ weekNumber, onRefresh, ...handlers }: WeekContentProps) {
  const isRefreshing = useAppSelector(selectIsRefreshing)
  const { border } = useOldThemedColors()
  const isThisWeek = weekKey(useToday()) === weekNumber
  const scroll = useGridScroll(useStartOfDay())
  return (
    <ScrollView
      {...scroll}
      style={styles.list}
      contentContainerStyle={styles.grid}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
    >
      <HourLines color={border} />
      {createWeekDays(weekNumber).map((date, index) => (
        <Column key={date} date={date} index={index} {...handlers} />
      ))}
      {isThisWeek && <HourIndicator />}
    </ScrollView>
  )
}

type ColumnProps = Pick<WeekContentProps, 'onEntryPress' | 'onEntryLongPress'> & {
  date: DateKey
  index: number
}

function Column({ date, index, onEntryPress, onEntryLongPress }: ColumnProps) {
  const { border } = useOldThemedColors()
  const { gap, lookOf } = useBlockLook()
  const items = useTimesheetEntriesWithStyles(date, true, useAppSelector(defaultStartTimeSelector))
  const left = shareOf(GRID_LEFT_SIDE_WIDTH + WEEK_VIEW_MAX_WIDTH * index)
  return (
    <FreeHours
      date={date}
      onHourPress={onEntryPress}
      style={[styles.column, { left, borderLeftColor: border }]}
      markStyle={styles.mark}
    >
      {items.map((item, position) => {
        const place = {
          ...calcHeight(item),
          left: shareOf(item.left, WEEK_VIEW_MAX_WIDTH),
          width: shareOf(item.width, WEEK_VIEW_MAX_WIDTH),
        }
        return item.id < 1 ? (
          <TempEntry key={keyOf(item, position)} place={place} />
        ) : (
          <WeekBlock
            key={keyOf(item, position)}
            entry={item}
            {...lookOf(item, item.totalHours)}
            width={item.width}
            onPress={() => onEntryPress(item)}
            onLongPress={() => onEntryLongPress(item)}
            style={[styles.block, gap, place]}
          />
        )
      })}
    </FreeHours>
  )
}

/** An entry that is being saved. */
function TempEntry({ place }: { place: ViewStyle }) {
  return (
    <Motion kind="fadeIn" style={[styles.block, styles.temp, place]}>
      <Motion kind="breathe" style={styles.light} />
    </Motion>
  )
}

const { GRAY_200, GRAY_400 } = Colors.OLD_PALETTE
const DAY = 24 * HOUR_HEIGHT_COMPACT

const styles = StyleSheet.create({
  list: { flex: 1, marginTop: Base.spacing.xs },
  // Below the last hour there is room for the floating buttons.
  grid: { height: DAY + 70 },
  column: {
    position: 'absolute',
    width: shareOf(WEEK_VIEW_MAX_WIDTH),
    height: DAY,
    borderLeftWidth: 1,
  },
  mark: { left: 0, right: 0 },
  block: { position: 'absolute' },
  temp: { borderRadius: 5, overflow: 'hidden', backgroundColor: GRAY_400 },
  light: { flex: 1, backgroundColor: GRAY_200 },
})
