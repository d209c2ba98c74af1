import isEqual from 'fast-deep-equal/es6'
import { useState } from 'react'
import { useAppSelector } from '@/store/hooks'
import { placeItems, processEntriesByStartHour } from './entryPlacement'
import { suggestEntries, type EntrySuggestion } from './entrySuggestions'
import type { ByDate, DateKey } from './store/records'
import {
  getRunningStopWatch,
  getStateSalaryTypeSpecifications,
  getStateTimesheetEntries,
  isUsingTimeGridSelector,
  selectSelectedDate,
} from './store/timesheetSelectors'

// Every reading of a week replaces its records: screens are drawn again when the content changes.

const ofDates = <Item>(byDate: ByDate<Item>, dates: DateKey[]) =>
  dates.flatMap(date => byDate[date] ?? [])

export const useTimesheetWeekEntries = (dates: DateKey[]) =>
  useAppSelector(state => ofDates(getStateTimesheetEntries(state), dates), isEqual)

export const useTimesheetDayEntries = (date: DateKey) => useTimesheetWeekEntries([date])

export const useSalaryTypesSpecificationsForWeek = (dates: DateKey[]) =>
  useAppSelector(state => ofDates(getStateSalaryTypeSpecifications(state), dates), isEqual)

/** A day's blocks with their times. */
export const useTimesheetEntriesWithoutStyles = (date: DateKey, defaultStartTime?: string) =>
  processEntriesByStartHour(useTimesheetDayEntries(date), defaultStartTime)

/** A day's blocks as the day grid, or a column of the week grid, draws them. */
export const useTimesheetEntriesWithStyles = (
  date: DateKey,
  isWeek = false,
  defaultStartTime?: string,
) => placeItems(useTimesheetEntriesWithoutStyles(date, defaultStartTime), isWeek)

/** Worked out while the day is the selected one; other days keep what they showed last. */
export function useTimesheetEntriesSuggestions(date: DateKey): EntrySuggestion[] {
  const current = useAppSelector(
    state =>
      selectSelectedDate(state) === date
        ? suggestEntries(
            getStateTimesheetEntries(state),
            date,
            getRunningStopWatch(state),
            isUsingTimeGridSelector(state),
          )
        : undefined,
    isEqual,
  )
  const [last, setLast] = useState<EntrySuggestion[]>([])
  if (current && current !== last) setLast(current)
  return current ?? last
}
