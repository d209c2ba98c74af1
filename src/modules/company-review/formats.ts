import { getLocale, READABLE_MONTH_YEAR_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { numberAsLocalizedString } from '@/utils/numbers'

/** "November 2026" for a server date. */
export const formatMonth = (month: string, language: string) =>
  dayjs(month).locale(getLocale(language)).format(READABLE_MONTH_YEAR_FORMAT)

/** "Nov" for a server date. */
export const formatShortMonth = (month: string, language: string) =>
  dayjs(month).locale(getLocale(language)).format('MMM')

// The next two also follow a moving finger, on the UI thread.

/** Whole units, without a currency. */
export function formatRevenues(amount: number, language: string): string {
  'worklet'
  // What is left of a sum of fractions would otherwise show as "-0".
  return numberAsLocalizedString(Math.abs(amount) < 0.5 ? 0 : amount, language, false, 0)
}

/** The size of a change; an icon beside it tells the direction. */
export function formatPercentages(percentage: number, language: string): string {
  'worklet'
  return numberAsLocalizedString(percentage, language, true, 0, true)
}

/** "Jan-Apr 2026" for the fourth of the months' short names, and "Jan 2026" for the first. */
export function formatPeriod(months: string[], month: number, year: number): string {
  'worklet'
  return `${month === 0 ? '' : `${months[0]}-`}${months[month]} ${year}`
}
