import { extractDatesFromRange } from './vacationRanges'

/** Nothing, a first tap, or the first and the last day. */
export type Selection = [] | [string] | [string, string]

export const datesOf = ([first, last = first]: Selection) =>
  first && last ? extractDatesFromRange(first, last) : []

/** What a tap makes of the selection. It never runs over the days of another request. */
export function selectDate(selection: Selection, date: string, isTaken: (date: string) => boolean) {
  const [first, last] = selection
  if (first === undefined) return [date] as Selection
  if (datesOf(selection).includes(date)) return [] as Selection
  const next: Selection = date < first ? [date, last ?? first] : [first, date]
  return datesOf(next).some(isTaken) ? selection : next
}
