import isEqual from 'fast-deep-equal/es6'
import { useAppSelector } from '@/store/hooks'
import { createWeekDays } from '../dateKeys'
import { getActivityColor } from '../getActivityColor'
import type { WeekKey } from '../store/records'
import {
  colorsForCurrentEmployeeSelector,
  getStateTimesheetEntries,
  selectHours,
} from '../store/timesheetSelectors'

/** What the calendar's headers say of each day of a week, Monday first. */
export const useDayFigures = (week: WeekKey) =>
  useAppSelector(state => {
    const entries = getStateTimesheetEntries(state)
    const colors = colorsForCurrentEmployeeSelector(state)
    return createWeekDays(week).map((date, position) => {
      const ofDay = entries[date] ?? []
      return {
        date,
        isWeekend: position > 4,
        hours: selectHours([date])(state),
        colors: ofDay.map(({ project, activity }) => getActivityColor(project, activity, colors)),
      }
    })
  }, isEqual)
