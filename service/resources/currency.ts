import { inner, number, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { today } from '../kernel/time.ts'

export const currencies = table(
  'currency',
  {
    code: text(),
    /** How many units a rate is told for. */
    factor: number(1),
    baseRate: inner(number(1)),
  },
  { firstId: 1 },
)

export const NOK = 1

/** What `factor` units cost in kroner. It moves a little from day to day. */
const rateOn = ({ id, baseRate }: Row<typeof currencies.members>, on: string) =>
  id === NOK ? 1 : Number((baseRate * (1 + (Number(on.slice(8)) - 15) / 1000)).toFixed(4))

/** An amount in kroner, `rate` being what a record has been given of its own. */
export function inKroner(amount: number, currency: number, rate?: number | null) {
  const { factor = 1 } = currencies.get(currency) ?? {}
  return (amount * (rate || 1)) / factor
}

/** What a unit of a currency costs in kroner today. */
export function priceOf(currency: number) {
  const found = currencies.get(currency)
  return found ? rateOn(found, today()) / found.factor : 1
}

get('currency', call => call.all(currencies))

get('currency/rates', call => {
  const on = call.query.date('date') ?? today()
  return call.all(currencies).map(currency => ({
    targetCurrencyId: currency.id,
    code: currency.code,
    factor: currency.factor,
    date: on,
    rate: rateOn(currency, on),
    sourceCurrency: { id: NOK, code: 'NOK' },
  }))
})

demoData(() => {
  currencies.add({ id: NOK, code: 'NOK' })
  currencies.add({ id: 2, code: 'SEK', factor: 100, baseRate: 100 })
  currencies.add({ id: 3, code: 'DKK', factor: 100, baseRate: 155 })
  currencies.add({ id: 4, code: 'USD', baseRate: 10.5 })
  currencies.add({ id: 5, code: 'EUR', baseRate: 11.6 })
  currencies.add({ id: 6, code: 'GBP', baseRate: 13.5 })
})
