import { dispatch, getState } from '@/store/handle'
import { runAction } from '@/store/watch'
import { mondayOfWeek } from '@/utils/dates'
import { monthKey, weekKey, weeksAfter } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { WeekKey } from '../store/records'
import { selectIsMonthRead, selectIsWeekRead } from '../store/timesheetSelectors'

/** Weeks to either side that are read together with one: also by the timesheet's first load. */
const AHEAD = 2

/** Whether the first load brings this week. */
export const isInFirstLoad = (week: WeekKey) =>
  Math.abs(mondayOfWeek(week).diff(mondayOfWeek(weekKey()), 'week')) <= AHEAD

/** Asks for what is missing around a week: its neighbours are one swipe away. */
export async function readAround(week: WeekKey) {
  const missing = Array.from({ length: 2 * AHEAD + 1 }, (_, index) =>
    weeksAfter(week, index - AHEAD),
  ).filter(key => !selectIsWeekRead(key)(getState()))
  const month = monthKey(mondayOfWeek(week))
  if (!selectIsMonthRead(month)(getState())) dispatch(ACTIONS.requestMonth(month))
  if (missing.length) await runAction(ACTIONS.requestWeeks(missing))
}
