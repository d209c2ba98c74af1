import type { ConfigType } from 'dayjs'
import { daysOfWeek, mondayOfWeek, SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { ISO_MONTH, ISO_WEEK } from './constants'
import type { DateKey, MonthKey, WeekKey } from './store/records'

export const dateKey = (date?: ConfigType): DateKey => dayjs(date).format(SERVER_FORMAT)
export const weekKey = (date?: ConfigType): WeekKey => dayjs(date).format(ISO_WEEK)
export const monthKey = (date?: ConfigType): MonthKey => dayjs(date).format(ISO_MONTH)

export const daysAfter = (date: ConfigType, days: number): DateKey =>
  dateKey(dayjs(date).add(days, 'day'))

export const weeksAfter = (week: WeekKey, steps: number): WeekKey =>
  weekKey(mondayOfWeek(week).add(steps, 'week'))

const daysOfWeeks = new Map<WeekKey, DateKey[]>()

/** The seven days of a week, Monday first. Asked for at every change of the state, so it remembers. */
export function createWeekDays(week: WeekKey): DateKey[] {
  const days = daysOfWeeks.get(week) ?? daysOfWeek(mondayOfWeek(week))
  daysOfWeeks.set(week, days)
  return days
}
