/*
 * Sorts answered records by one member that the caller names, reading it through the record's
 * table when there is one.
 */
import { asText, isObject } from './members.ts'
import { tableOf } from './table.ts'

function memberOf(value: unknown, name: string): unknown {
  if (!isObject(value)) return undefined
  const table = tableOf(value)
  return table ? table.valueOf(value as never, name) : value[name]
}

const isNumeric = (value: unknown) =>
  typeof value === 'number' || (typeof value === 'string' && /^-?\d+(\.\d+)?$/.test(value))

function compare(a: unknown, b: unknown): number {
  // Digits in texts count as numbers, so "9" comes before "10"; "9" against "A1" is compared as
  // text.
  if (isNumeric(a) && isNumeric(b)) return Number(a) - Number(b)
  return asText(a).localeCompare(asText(b), 'nb')
}

/** Sorts by "name" or "-name" (descending), then by id in the same direction. */
export function inOrder<T>(items: T[], sorting: string | undefined): T[] {
  // Of "name,-id" only "name" is used. Without a name the same array comes back, not a copy.
  const name = sorting?.split(',')[0]?.trim()
  if (!name) return items
  const direction = name.startsWith('-') ? -1 : 1
  const member = name.replace(/^[-+]/, '')
  return items
    .map(item => ({ item, by: memberOf(item, member), id: memberOf(item, 'id') }))
    .sort((a, b) => direction * (compare(a.by, b.by) || compare(a.id, b.id)))
    .map(({ item }) => item)
}
