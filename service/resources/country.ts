/*
 * Serves a fixed list of countries, loaded as demo data, to whoever asks for `country`.
 */
import { text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'

const countries = table('country', { name: text(), isoAlpha2Code: text() }, { firstId: 1 })

get('country', call => call.all(countries))

const ALL: [id: number, name: string, isoAlpha2Code: string][] = [
  [47, 'Denmark', 'DK'],
  [58, 'Finland', 'FI'],
  [59, 'France', 'FR'],
  [66, 'Germany', 'DE'],
  [82, 'Iceland', 'IS'],
  [152, 'Netherlands', 'NL'],
  [161, 'Norway', 'NO'],
  [174, 'Poland', 'PL'],
  [202, 'Spain', 'ES'],
  [208, 'Sweden', 'SE'],
  [227, 'United Kingdom', 'GB'],
]

demoData(() => {
  // The ids come from the list and are not counted up from `firstId`, so Norway is 161 although it
  // is the seventh row.
  for (const [id, name, isoAlpha2Code] of ALL) countries.add({ id, name, isoAlpha2Code })
})
