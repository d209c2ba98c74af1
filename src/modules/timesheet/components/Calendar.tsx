import { FONT_WEIGHT, Header, scale } from '@ldg/loomwright-shared'
import { type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/components/Icon'
import { Text } from '@/components/Text'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { Touchable } from '@/components/Touchable'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { dispatch, getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { mondayOfWeek } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { monthKey, weekKey } from '../dateKeys'
import { DAY_VIEW_MAX_WIDTH, GRID_LEFT_SIDE_WIDTH } from '../gridSizes'
import { ACTIONS } from '../store/actions'
import type { DateKey, WeekKey } from '../store/records'
import {
  getStateTimesheetEntries,
  selectIsMonthRead,
  selectIsWeekRead,
} from '../store/timesheetSelectors'
import { getLocale, hoursAsLocalizedString } from '../timeFormats'
import { Pager } from './Pager'
import { WeekEntry } from './WeekEntry'

export type CalendarHandle = { /** Shows the week of today. */ resetScroll: () => void }

export type CalendarProps = {
  /** The strip shows its week. */
  selectedDate: DateKey
  onDateChange: (date: DateKey) => void
  /** The back arrow. */
  onNavMenuPress: () => void
  /** The button for today. */
  onScrollResetPress: () => void
  ref?: Ref<CalendarHandle>
}

/** Weeks that are read ahead to either side of the one in view. */
const AHEAD = 2

const weeksAfter = (week: WeekKey, steps: number): WeekKey =>
  weekKey(mondayOfWeek(week).add(steps, 'week'))

/** Asks for what is missing around a week: its neighbours are one swipe away. */
function readAround(week: WeekKey) {
  const steps = Array.from({ length: 2 * AHEAD + 1 }, (_, index) => index - AHEAD)
  const missing = steps
    .map(step => weeksAfter(week, step))
    .filter(key => !selectIsWeekRead(key)(getState()))
  if (missing.length) dispatch(ACTIONS.requestWeeks(missing))
  const month = monthKey(mondayOfWeek(week))
  if (!selectIsMonthRead(month)(getState())) dispatch(ACTIONS.requestMonth(month))
}

/** The day view's header: the selected day's hours, and a strip of weeks to choose another day from. */
export function Calendar({
  selectedDate,
  onDateChange,
  onNavMenuPress,
  onScrollResetPress,
  ref,
}: CalendarProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const { timesheet, text } = useOldThemedColors()
  const hours = useAppSelector(state =>
    (getStateTimesheetEntries(state)[selectedDate] ?? []).reduce(
      (sum, entry) => sum + entry.hours,
      0,
    ),
  )
  const total = hoursAsLocalizedString(hours, language).replace(' ', '')

  // Swiping the strip is looking around; it selects nothing.
  const selectedWeek = weekKey(selectedDate)
  const [week, setWeek] = useState(selectedWeek)
  const [lastSelectedWeek, setLastSelectedWeek] = useState(selectedWeek)
  if (lastSelectedWeek !== selectedWeek) {
    setLastSelectedWeek(selectedWeek)
    setWeek(selectedWeek)
  }
  useImperativeHandle(ref, () => ({ resetScroll: () => setWeek(weekKey()) }))
  useReadingAhead(week)

  const day = dayjs(selectedDate).locale(getLocale(language))
  return (
    <View style={{ backgroundColor: timesheet.background }}>
      <Header
        title={`${translate('TIMESHEET_DAY')}: ${total}`}
        backgroundColor={timesheet.background}
        onLeftPress={onNavMenuPress}
        rightComponent={
          <Touchable
            accessibilityLabel={translate('TODAY')}
            hitSlop={Base.spacing.sm}
            onPress={onScrollResetPress}
          >
            <Icon
              iconSet="MaterialCommunityIcons"
              name="calendar-today"
              size={Base.sizes.icon}
              color={timesheet.primary}
            />
          </Touchable>
        }
      />
      <View style={styles.row}>
        <View style={styles.date}>
          <Text style={[styles.month, { color: text }]}>{day.format('MMM')}</Text>
          <Text style={[styles.day, { color: text }]}>{day.format('DD')}</Text>
        </View>
        <Pager
          page={week}
          shift={weeksAfter}
          width={DAY_VIEW_MAX_WIDTH}
          onPageChange={setWeek}
          renderPage={key => (
            <WeekEntry week={key} selectedDate={selectedDate} onDateChange={onDateChange} />
          )}
        />
      </View>
    </View>
  )
}

function useReadingAhead(week: WeekKey) {
  // The timesheet's first load brings the weeks around today by itself.
  const [loaded] = useState(() =>
    Math.abs(mondayOfWeek(week).diff(mondayOfWeek(weekKey()), 'week')) <= AHEAD ? week : undefined,
  )
  useEffect(() => {
    if (week !== loaded) readAround(week)
  }, [week, loaded])
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: scale(110) },
  date: { width: GRID_LEFT_SIDE_WIDTH, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: scale(18) },
  day: { fontSize: scale(24), fontWeight: FONT_WEIGHT.MEDIUM },
})
