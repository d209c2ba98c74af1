import isEqual from 'fast-deep-equal/es6'
import { useToday } from '@/components/hooks/useToday'
import { useAppSelector } from '@/store/hooks'
import { placeItems, processEntriesByStartHour } from './entryPlacement'
import { suggestEntries, type EntrySuggestion } from './entrySuggestions'
import type { ByDate, DateKey } from './store/records'
import {
  getRunningStopWatch,
  getStateSalaryTypeSpecifications,
  getStateTimesheetEntries,
  isUsingTimeGridSelector,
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

/** Also of a day beside the selected one: nothing jumps when it is swiped to. */
export const useTimesheetEntriesSuggestions = (date: DateKey): EntrySuggestion[] =>
  suggestEntries(
    useAppSelector(getStateTimesheetEntries),
    date,
    useToday(),
    useAppSelector(getRunningStopWatch),
    useAppSelector(isUsingTimeGridSelector),
  )
