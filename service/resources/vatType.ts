import { inner, number, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'

/** Id 0 stands for none where another record refers to it. */
export const vatTypes = table(
  'vatType',
  {
    name: text(),
    number: text(),
    percentage: number(),
    /** "OUTGOING" for what is sold, "INCOMING" for what is bought. */
    typeOfVat: inner(text()),
  },
  { firstId: 1 },
)

/** The usual one for sales. */
export const HIGH_RATE = 3

export const percentageOf = (vatType: number) => vatTypes.get(vatType)?.percentage ?? 0

get('ledger/vatType', call =>
  call
    .all(vatTypes)
    .filter(type => call.query.fits(type, 'typeOfVat'))
    .sort((a, b) => b.percentage - a.percentage),
)

const ALL: [id: number, typeOfVat: string, name: string, percentage: number][] = [
  [0, '', 'Ingen avgiftsbehandling', 0],
  [1, 'INCOMING', 'Inngående avgift', 25],
  [11, 'INCOMING', 'Inngående avgift, middels sats', 15],
  [13, 'INCOMING', 'Inngående avgift, lav sats', 12],
  [HIGH_RATE, 'OUTGOING', 'Utgående avgift, høy sats', 25],
  [31, 'OUTGOING', 'middels sats', 15],
  [33, 'OUTGOING', 'lav sats', 12],
  [5, 'OUTGOING', 'Fritatt', 0],
]

demoData(() => {
  for (const [id, typeOfVat, name, percentage] of ALL) {
    vatTypes.add({ id, typeOfVat, name, percentage, number: String(id) })
  }
})
