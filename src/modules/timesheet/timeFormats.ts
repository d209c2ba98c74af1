import type { Dayjs } from 'dayjs'
import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { getLocale, READABLE_MONTH_FORMAT } from '@/utils/dates'
import { numberAsLocalizedString } from '@/utils/numbers'

export const roundToTwoDecimals = (value: number) => Math.round(value * 100) / 100

const hourSymbol = (language: string) => (language === 'en' ? 'h' : 't')

/** The name of a date's month, with a capital letter in Norwegian too: for a place of its own. */
export function capitalizedMonth(date: Dayjs, language: string): string {
  const month = date.locale(getLocale(language)).format(READABLE_MONTH_FORMAT)
  return month.charAt(0).toUpperCase() + month.slice(1)
}

/** At least two digits. */
export const formatTime = (value: number) => String(value).padStart(2, '0')

export const formatTimeToHours = (hours: number, minutes: number) =>
  roundToTwoDecimals(hours + minutes / 60)

/** Reads typed minutes; what is no number, or below 0, counts as 0. */
export const formatMinuteStringToHours = (minutes: number | string) =>
  formatTimeToHours(0, Math.max(Number(minutes) || 0, 0))

export const formatHoursToMinuteString = (hours: number) => formatTime(Math.round(hours * 60))

/** 7.75 is 7 hours and 45 minutes. */
export const formatHoursToTimeObject = (value: number) => {
  // Sums may lie a little below the whole hour that they are.
  const minutes = Math.round(value * 60)
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}

/** "07:45" */
export function formatHoursToTime(value: number) {
  const { hours, minutes } = formatHoursToTimeObject(value)
  return `${formatTime(hours)}:${formatTime(minutes)}`
}

/** "7h 45m" */
export function formatHoursToTimeWithSymbol(value: number, language: string) {
  const { hours, minutes } = formatHoursToTimeObject(value)
  const wholeHours = `${hours}${hourSymbol(language)}`
  return minutes ? `${wholeHours} ${formatTime(minutes)}m` : wholeHours
}

const splitSeconds = (value: number) => ({
  hours: Math.floor(value / 3600),
  minutes: Math.floor((value % 3600) / 60),
  seconds: Math.floor(value % 60),
})

/** "01:02:05" */
export function formatSecondsToTimer(value: number) {
  const { hours, minutes, seconds } = splitSeconds(value)
  return [hours, minutes, seconds].map(formatTime).join(':')
}

/** "5s", "1m 5s" or "1h 2m" */
export function formatSecondsToTimeWithSymbol(value: number, language: string) {
  const { hours, minutes, seconds } = splitSeconds(value)
  if (hours) return `${hours}${hourSymbol(language)} ${minutes}m`
  return minutes ? `${minutes}m ${seconds}s` : `${seconds}s`
}

/** "7.5 h", or "7.5 hours" with the word; a dash while the hours aren't known. */
export function hoursAsLocalizedString(
  value: number | undefined,
  language: string,
  withWord = false,
) {
  if (value === undefined) return '–'
  const unit = withWord
    ? internationalize({ language, textKey: TEXT.LOG_HOUR }).toLowerCase()
    : hourSymbol(language)
  return `${numberAsLocalizedString(value, language)} ${unit}`
}
