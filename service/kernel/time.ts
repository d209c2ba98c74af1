// The service's own clock, and arithmetic on dates written "YYYY-MM-DD". Dates never pass through
// a time zone: only `now` and `today` know the machine's.

let ahead = 0

/** Sets the clock, which runs on from there; without a time the machine's own holds again. */
export function setClock(time?: Date) {
  ahead = time ? time.getTime() - Date.now() : 0
}

export const now = () => new Date(Date.now() + ahead)

const two = (value: number) => String(value).padStart(2, '0')

export const dateOf = (time: Date) =>
  `${time.getFullYear()}-${two(time.getMonth() + 1)}-${two(time.getDate())}`

export const today = () => dateOf(now())

/** "YYYY-MM-DDTHH:mm:ss", local. */
export const dateTimeOf = (time: Date) =>
  `${dateOf(time)}T${two(time.getHours())}:${two(time.getMinutes())}:${two(time.getSeconds())}`

const DAY = 24 * 60 * 60 * 1000
const day = (date: string) => Date.parse(`${date}T00:00:00Z`)
const text = (time: number) => new Date(time).toISOString().slice(0, 10)

export const isDate = (value: string) =>
  /^\d{4}-\d\d-\d\d$/.test(value) && !Number.isNaN(day(value)) && text(day(value)) === value

export const addDays = (date: string, count: number) => text(day(date) + count * DAY)

export const daysBetween = (from: string, to: string) => Math.round((day(to) - day(from)) / DAY)

/** The same day of another month, or that month's last day where it is shorter. */
export function addMonths(date: string, count: number) {
  const [year = 0, month = 0, dayOfMonth = 0] = date.split('-').map(Number)
  const last = new Date(Date.UTC(year, month + count, 0))
  last.setUTCDate(Math.min(dayOfMonth, last.getUTCDate()))
  return text(last.getTime())
}

/** As people write it: "31.12.2026". */
export const written = (date: string) => date.split('-').reverse().join('.')

/** 1 is Monday, 7 is Sunday. */
export const weekday = (date: string) => new Date(day(date)).getUTCDay() || 7

export const monday = (date: string) => addDays(date, 1 - weekday(date))

export interface Week {
  year: number
  week: number
}

/** The ISO 8601 week of a date; its year is that of the week's Thursday. */
export function weekOf(date: string): Week {
  const thursday = addDays(monday(date), 3)
  const year = Number(thursday.slice(0, 4))
  return { year, week: Math.floor(daysBetween(`${year}-01-01`, thursday) / 7) + 1 }
}

export const mondayOf = ({ year, week }: Week) => addDays(monday(`${year}-01-04`), (week - 1) * 7)

export const monthOf = (date: string) => date.slice(0, 7)

export const lastDayOf = (month: string) => addDays(addMonths(`${month}-01`, 1), -1)

export const daysFrom = (date: string, count: number) =>
  Array.from({ length: count }, (_, index) => addDays(date, index))
