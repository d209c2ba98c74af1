import type { ConfigType } from 'dayjs'
import dayjs from './dayjs'

export const SERVER_FORMAT = 'YYYY-MM-DD'
export const TIME_SERVER_FORMAT = 'YYYY-MM-DD[T]HH:mm:ss'
export const HOUR_MINUTE_FORMAT = 'HH:mm'
export const ISO_MONTH_FORMAT = 'YYYY-MM'
export const READABLE_MONTH_YEAR_FORMAT = 'MMMM YYYY'
export const READABLE_MONTH_FORMAT = 'MMMM'
export const HUMAN_READABLE_FORMAT = 'MMMM Do, YYYY'
export const DAY_NAME_AND_DATE_FORMAT = 'dddd DD.MM.YY'
export const DISPLAY_DATE_FORMAT = 'D. MMM YYYY'
export const LIST_DISPLAY_DATE_FORMAT = 'DD.MM.YYYY'
export const DISPLAY_DATE_TIME_FORMAT = 'D. MMM YYYY HH:mm'
export const FILENAME_FORMAT = 'YYYYMMDD[_]HHmmss'

/** The date library's name for a language of the app. */
export const getLocale = (language: string) => (language === 'no' ? 'nb' : 'en-gb')

/** Lets month names, ordinals and relative times follow the language of the session. */
export const setGlobalLocale = (language: string) => {
  dayjs.locale(getLocale(language))
}

/** The device's date. Whatever draws takes it from `useToday`: there it would be read only once. */
export const today = () => dayjs().format(SERVER_FORMAT)

/** The same day of another year, such as the last one (-1). */
export const yearsFromNow = (years: number) => dayjs().add(years, 'year').format(SERVER_FORMAT)

const isDaysAgo = (date: ConfigType, days: number) =>
  dayjs(date).isSame(dayjs().subtract(days, 'day'), 'day')

/** A day as people call it: "I dag", "Yesterday", or its date. */
export function calendarDay(date: ConfigType, language: string): string {
  const isNorwegian = language === 'no'
  if (isDaysAgo(date, 0)) return isNorwegian ? 'I dag' : 'Today'
  if (isDaysAgo(date, -1)) return isNorwegian ? 'I morgen' : 'Tomorrow'
  if (isDaysAgo(date, 1)) return isNorwegian ? 'I går' : 'Yesterday'
  return dayjs(date).format('DD. MMM YYYY')
}

/** Every day has a noon, but where the clocks change at midnight not every day has that. */
const noonOf = (date: ConfigType) => dayjs(date).startOf('day').hour(12)

/** By the calendar: from one minute before midnight to one after it is a day. */
export const daysBetween = (from: ConfigType, to: ConfigType) =>
  noonOf(to).diff(noonOf(from), 'day')

/** Every day from one date to another, both included. */
export function enumerateDaysBetweenDates(
  from: ConfigType,
  to: ConfigType,
  format: string,
): string[] {
  const first = noonOf(from).locale('nb')
  return Array.from({ length: Math.max(daysBetween(from, to) + 1, 0) }, (_, day) =>
    first.add(day, 'day').format(format),
  )
}

/** The given day and the six after it; callers pass a Monday. */
export const daysOfWeek = (start: ConfigType) =>
  enumerateDaysBetweenDates(start, dayjs(start).add(6, 'day'), SERVER_FORMAT)

/**
 * The Monday of a week key such as "2025-01". The date library writes these keys ("GGGG-WW") but
 * reads them as today.
 */
export function mondayOfWeek(weekKey: string) {
  const [year, week] = weekKey.split('-').map(Number)
  // 4 January always lies in the first week of its ISO year.
  return dayjs(`${year}-01-04`)
    .startOf('isoWeek')
    .add(Number(week) - 1, 'week')
}

/** Names a picture after its moment, given in seconds. */
export const formatDate = (seconds: number) => dayjs.unix(seconds).format(FILENAME_FORMAT)

export const getDisplayDate = (date: ConfigType) => dayjs(date).format(DISPLAY_DATE_FORMAT)

export const getListDisplayDate = (date: ConfigType) => dayjs(date).format(LIST_DISPLAY_DATE_FORMAT)

export const getDurationAsHours = (start: ConfigType, end: ConfigType) =>
  dayjs(end).diff(start, 'hour', true)

export const getIsSameDay = (first: ConfigType, second: ConfigType) =>
  dayjs(first).isSame(second, 'day')

export const isDateToday = (text: string, format: string | string[] = SERVER_FORMAT) =>
  isDaysAgo(dayjs(text, format), 0)

export const isDateYesterday = (text: string, format: string | string[] = SERVER_FORMAT) =>
  isDaysAgo(dayjs(text, format), 1)

/** How long ago a moment was, in words. A phone's clock may be slow, but nothing comes from the future. */
export function timeSince(text: string, language: string): string {
  const moment = dayjs(Math.min(dayjs(text).valueOf(), Date.now()))
  const isKnown = language === 'no' || language === 'en'
  return (isKnown ? moment.locale(getLocale(language)) : moment).fromNow()
}
