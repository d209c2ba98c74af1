import { NOK, type TravelExpenseCost } from '../store/records'
import { type CostForm, costOf, formOf, inKroner, isDifferent, isRateDoubtful } from './costForm'

const SEK = { id: 2, code: 'SEK', factor: 100 }
const hotel = { id: 702, description: 'Hotell' }
const categories = [
  { ...hotel, vatType: { id: 13 } },
  { id: 703, description: 'Mat' },
]
// An accountant has given it another VAT type than its category's.
const cost: TravelExpenseCost = {
  id: 1,
  amountCurrencyIncVat: 1500000,
  currency: NOK,
  costCategory: hotel,
  vatType: { id: 11 },
}
const saved = (part: Partial<CostForm>) => costOf(cost, { ...formOf(cost), ...part }, categories)

test('a cost keeps its VAT type until its category or its currency changes', () => {
  const vatOf = ({ costCategory, vatType }: TravelExpenseCost) =>
    costCategory?.vatType?.id ?? vatType?.id
  expect(vatOf(saved({ amount: '1,5' }))).toBe(11)
  expect(vatOf(saved({ costCategory: categories[0] }))).toBe(13)
  expect(vatOf(saved({ costCategory: categories[1] }))).toBeUndefined()
  expect(vatOf(saved({ currency: SEK }))).toBe(13)
})

test('an amount is read as it is written, and turned into kroner by the factor', () => {
  const form = formOf(cost)
  expect(form.amount).toBe('1 500 000,00')
  expect(saved({}).amountCurrencyIncVat).toBe(1500000)
  expect(isDifferent({ ...form, amount: '1500000' }, form)).toBe(false)
  expect(isDifferent({ ...form, amount: '1500000,5' }, form)).toBe(true)
  expect(inKroner({ ...form, amount: '1 000,00', currency: SEK, rate: 95.3 })).toBe(953)
  expect(inKroner({ ...form, amount: '250,50', currency: SEK, rate: 95 })).toBe(237.98)
})

test('a cost without a currency is in kroner, also when the service says null', () => {
  expect(formOf({ ...cost, currency: null as never }).currency).toBe(NOK)
})

test.each([
  [NOK, 1, false],
  [SEK, 1, true],
  [SEK, 95.3, false],
  [NOK, 0, true],
])('the rate of %j at %f', (currency, rate, isDoubtful) => {
  expect(isRateDoubtful({ ...formOf(cost), currency, rate })).toBe(isDoubtful)
})
