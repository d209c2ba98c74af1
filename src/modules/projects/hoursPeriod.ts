import { createSelector } from '@reduxjs/toolkit'
import dayjs from '@/utils/dayjs'
import { weekKey, weeksAfter } from '../timesheet/dateKeys'
import type { WeekKey } from '../timesheet/store/records'
import { getWeeks } from '../timesheet/store/timesheetSelectors'

function weeksBetween(first: WeekKey, last: WeekKey): WeekKey[] {
  return first > last ? [] : [first, ...weeksBetween(weeksAfter(first, 1), last)]
}

/** The ISO weeks that touch the present month. */
export const weeksOfThisMonth = () =>
  weeksBetween(weekKey(dayjs().startOf('month')), weekKey(dayjs().endOf('month')))

/**
 * The weeks around the present one whose hours are known, without a gap. The entry form may have
 * brought others beyond them, which say nothing of what lies between.
 */
export const selectHoursPeriod = createSelector([getWeeks], weeks => {
  const isKnown = (week: WeekKey) => weeks[week]?.id !== undefined
  const reach = (week: WeekKey, step: 1 | -1): WeekKey[] =>
    isKnown(week) ? [week, ...reach(weeksAfter(week, step), step)] : []
  const present = weekKey()
  return [...reach(present, -1).reverse(), ...reach(weeksAfter(present, 1), 1)]
})

/** The one before the earliest that is known, or the present one. */
export const weekBefore = ([first]: WeekKey[]) => (first ? weeksAfter(first, -1) : weekKey())
