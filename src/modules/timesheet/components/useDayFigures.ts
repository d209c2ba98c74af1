import isEqual from 'fast-deep-equal/es6'
import { useAppSelector } from '@/store/hooks'
import { createWeekDays } from '../dateKeys'
import { getActivityColor } from '../getActivityColor'
import type { WeekKey } from '../store/records'
import {
  colorsForCurrentEmployeeSelector,
  getStateTimesheetEntries,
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
        hours: ofDay.reduce((sum, { hours }) => sum + hours, 0),
        colors: ofDay.map(({ project, activity }) => getActivityColor(project, activity, colors)),
      }
    })
  }, isEqual)
