import { addDays, weekday } from './time.ts'

/** Easter Sunday of the Gregorian calendar. */
function easter(year: number) {
  const golden = year % 19
  const century = Math.floor(year / 100)
  const moon =
    (century - Math.floor(century / 4) - Math.floor((8 * century + 13) / 25) + 19 * golden + 15) %
    30
  const shift =
    moon -
    Math.floor(moon / 28) * (1 - Math.floor(29 / (moon + 1)) * Math.floor((21 - golden) / 11))
  const day = (year + Math.floor(year / 4) + shift + 2 - century + Math.floor(century / 4)) % 7
  return addDays(`${year}-03-28`, shift - day)
}

/** The Norwegian public holidays of a year, in order. */
export function holidays(year: number) {
  const sunday = easter(year)
  // Maundy Thursday, Good Friday, Easter, Ascension Day and Whitsun move with Easter.
  const moving = [-3, -2, 0, 1, 39, 49, 50].map(days => addDays(sunday, days))
  const fixed = ['01-01', '05-01', '05-17', '12-25', '12-26'].map(day => `${year}-${day}`)
  return [...new Set([...fixed, ...moving])].sort()
}

export const isWorkday = (date: string) =>
  weekday(date) <= 5 && !holidays(Number(date.slice(0, 4))).includes(date)
