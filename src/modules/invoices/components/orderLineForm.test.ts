import type { OrderLine, OrderLineTemplate, VatType } from '../store/records'
import {
  amountsOf,
  isChanged,
  openForm,
  type OrderLineForm,
  toOrderLine,
  typed,
  withTemplate,
} from './orderLineForm'

const vat = (percentage?: number): VatType => ({ id: 3, name: '', number: '3', percentage })
const excluding = { isIncludingVat: false }
const including = { isIncludingVat: true }

const form = (part: Partial<OrderLineForm> = {}): OrderLineForm => ({
  ...openForm(undefined, { isFreeText: true, ...excluding }),
  ...part,
})

test.each([
  [excluding, 25, [180, 225]],
  [including, 25, [144, 180]],
  [excluding, 0, [180, 180]],
  // A code that doesn't say how much.
  [excluding, undefined, [180, 225]],
])('two at 100, 10 percent off, %p with %p percent VAT', (mode, percentage, amounts) => {
  const line = form({ count: typed('2'), unitPrice: typed('100,00'), discount: typed('10') })
  expect(Object.values(amountsOf(line, { ...mode, vatType: vat(percentage) }))).toEqual(amounts)
})

test('half an øre is rounded up, as on the invoice', () => {
  const line = form({ count: typed('1'), unitPrice: typed('126,86') })
  expect(Object.values(amountsOf(line, { ...excluding, vatType: vat(25) }))).toEqual([
    126.86, 158.58,
  ])
})

const template: OrderLineTemplate = {
  product: { id: 5001, name: 'Skrue', number: 'P-1' },
  count: 1,
  unitPriceExcludingVatCurrency: 33.333,
  unitPriceIncludingVatCurrency: 41.66625,
  unitCostCurrency: 20,
  discount: 12.5,
  markup: 7,
  vatType: vat(25),
  currency: { id: 1, code: 'NOK' },
}

test('a line with a product is what the service proposed, as the user has changed it', () => {
  const chosen = withTemplate(form({ isFreeText: false }), template, excluding)
  expect([chosen.count.text, chosen.discount.text, chosen.unitPrice.text]).toEqual([
    '1',
    '12,5',
    '33,33',
  ])
  const line = toOrderLine(
    { ...chosen, count: typed('3') },
    { ...excluding, vatType: vat(25), orderId: 3001 },
  )
  expect(line).toMatchObject({
    id: 0,
    product: template.product,
    order: { id: 3001 },
    count: 3,
    unitPriceExcludingVatCurrency: 33.333,
    unitCostCurrency: 20,
    discount: 12.5,
    markup: 7,
  })
  // The service would take it for the price that was typed.
  expect(line.unitPriceIncludingVatCurrency).toBeUndefined()

  const freeText = toOrderLine(
    { ...chosen, isFreeText: true },
    { ...excluding, vatType: vat(25), orderId: 3001 },
  )
  expect(freeText).toMatchObject({ product: undefined, markup: undefined })
  expect(freeText).not.toHaveProperty('unitCostCurrency')
})

test('a new line that is opened again keeps what the service proposed', () => {
  const context = { ...excluding, vatType: vat(25), orderId: 3001 }
  const chosen = withTemplate(form({ isFreeText: false }), template, excluding)
  const line = { ...toOrderLine(chosen, context), id: -1 }
  const opened = openForm(line, { isFreeText: false, ...excluding })
  const changed = toOrderLine({ ...opened, description: 'Rustfri' }, { ...context, editing: line })
  expect(changed).toEqual({ ...line, description: 'Rustfri' })
  expect(changed).toMatchObject({ unitCostCurrency: 20, markup: 7 })
})

test('a line that was sold without VAT stays so', () => {
  const line: OrderLine = { id: 1, count: 1, discount: 0, unitPriceExcludingVatCurrency: 500 }
  const noVat = { id: 0, name: '', number: '0', percentage: 0 }
  const opened = openForm(line, { isFreeText: true, ...excluding, noVat })
  const context = { ...excluding, vatType: opened.vatType }
  expect(isChanged(opened, line, context)).toBe(false)
  expect(amountsOf(opened, context).amountIncludingVatCurrency).toBe(500)
})

test('a project line that is not charged has no VAT, discount or markup', () => {
  const chosen = withTemplate(form({ isFreeText: false }), template, excluding)
  const lineOf = (isChargeable: boolean) =>
    toOrderLine(chosen, {
      ...excluding,
      vatType: vat(25),
      projectLine: { isChargeable, date: '2025-03-12' },
    })
  expect(lineOf(true)).toMatchObject({ isChargeable: true, markup: 7, discount: 12.5 })
  expect(lineOf(false)).toMatchObject({
    date: '2025-03-12',
    vatType: undefined,
    markup: undefined,
    discount: undefined,
  })
})

test('a line that was only looked at has not changed, whatever its price', () => {
  const line: OrderLine = {
    id: 1,
    description: 'Montering',
    count: 7.5,
    discount: 0,
    unitPriceExcludingVatCurrency: 33.333,
    unitPriceIncludingVatCurrency: 41.66625,
    vatType: vat(25),
  }
  for (const mode of [excluding, including]) {
    const opened = openForm(line, { isFreeText: false, ...mode })
    const context = { ...mode, vatType: vat(25) }
    expect(isChanged(opened, line, context)).toBe(false)
    expect(isChanged({ ...opened, unitPrice: typed('33,34') }, line, context)).toBe(true)
  }
})
