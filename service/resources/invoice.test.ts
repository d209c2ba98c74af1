/*
 * Tests orders, invoices and customers by sending requests to a service that is opened once for
 * all the tests. Before each test the data is reset to the same moment, so a test can change rows
 * without disturbing the next, and due dates can be written out. Ids such as order 3002 and
 * invoice 8020 come from the demo data, so a change there can make a test here fail.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)
const ingrid = await service.as(105)
beforeEach(() => service.reset('2026-03-11T09:00:00'))

const FIELDS = [
  'unitPriceExcludingVatCurrency',
  'unitPriceIncludingVatCurrency',
  'amountExcludingVatCurrency',
  'amountIncludingVatCurrency',
]
/**
 * Gives the prices in the order of FIELDS: unit without and with VAT, then amount without and with
 * VAT.
 */
const pricesOf = (line: Record<string, number>) => FIELDS.map(name => line[name])

test('of the two unit prices the one that was sent holds', async () => {
  const post = async (line: object) =>
    (await kari.post('order/orderline', { order: { id: 3002 }, count: 1, ...line })).value
  const high = { vatType: { id: 3 } }
  // In the first case 2 x 100 less 10 % is 180, and 225 with 25 % VAT, while the unit prices show
  // no discount. In the second, 3 x 99.99 is 299.97, and dividing that by 1.25 gives 239.98; 3 x
  // 79.99 would give 239.97. The number 1.005 is held as slightly less than that, so multiplying
  // by 100 and rounding would give 1 and not 1.01.
  const cases: [string, object, number[]][] = [
    [
      'without VAT',
      { unitPriceExcludingVatCurrency: 100, count: 2, discount: 10 },
      [100, 125, 180, 225],
    ],
    [
      'with VAT',
      { unitPriceIncludingVatCurrency: 99.99, count: 3 },
      [79.99, 99.99, 239.98, 299.97],
    ],
    [
      'amounts are not believed',
      { unitPriceExcludingVatCurrency: 10, amountIncludingVatCurrency: 1 },
      [10, 12.5, 10, 12.5],
    ],
    [
      'halves are rounded up',
      { unitPriceExcludingVatCurrency: 1.005, vatType: { id: 5 } },
      [1.01, 1.01, 1.01, 1.01],
    ],
    ['no VAT type', { unitPriceExcludingVatCurrency: 80, vatType: { id: 0 } }, [80, 80, 80, 80]],
  ]
  for (const [name, line, expected] of cases) {
    // The case is spread after `high`, so the ones that bring their own `vatType` keep it.
    assert.deepEqual(pricesOf(await post({ ...high, ...line })), expected, name)
  }

  const line = await post({ ...high, unitPriceIncludingVatCurrency: 100 })
  const url = `order/orderline/${line.id}`
  // The line was priced with VAT, so 100 stays and the other price is worked out anew: 100 / 1.15
  // is 86.96.
  const cheaper = await kari.put(url, { vatType: { id: 31 } })
  assert.deepEqual(pricesOf(cheaper.value), [86.96, 100, 86.96, 100])
  // An order counts the prices that its lines are typed in.
  const both = { unitPriceExcludingVatCurrency: 50, unitPriceIncludingVatCurrency: 100 }
  // With both prices sent, the order decides. It counts without VAT until the setting is turned
  // on, and then the 100 holds instead of the 50.
  assert.equal((await kari.put(url, both)).value.unitPriceExcludingVatCurrency, 50)
  await kari.put('order/3002', { isPrioritizeAmountsIncludingVat: true })
  assert.equal((await kari.put(url, both)).value.unitPriceIncludingVatCurrency, 100)
})

test('an order becomes an invoice, due by its terms', async () => {
  // All four count from an invoice date of January 31. A month later is February 28, as there is
  // no 31st, and the 20th is that of January itself.
  const cases: [count: number, type: string, due: string][] = [
    [14, 'DAYS', '2026-02-14'],
    [0, 'DAYS', '2026-01-31'],
    [1, 'MONTHS', '2026-02-28'],
    [20, 'RECURRING_DAY_OF_MONTH', '2026-01-20'],
  ]
  // Sorted downwards and cut to one, this is the highest number in use.
  const last = (await kari.get('invoice?sorting=-invoiceNumber&count=1')).values[0].invoiceNumber
  for (const [index, [invoicesDueIn, invoicesDueInType, due]] of cases.entries()) {
    const { value: order } = await kari.post('order', {
      customer: { id: 4001 },
      orderDate: '2026-01-05',
      invoicesDueIn,
      invoicesDueInType,
      receiverEmail: 'post@fjord.test',
    })
    await kari.post('order/orderline', {
      order: { id: order.id },
      count: 3,
      unitPriceExcludingVatCurrency: 33.33,
      vatType: { id: 3 },
    })
    const { value } = await kari.put(`order/${order.id}/:invoice?invoiceDate=2026-01-31`)
    assert.equal(value.invoiceDueDate, due, `${invoicesDueIn} ${invoicesDueInType}`)
    // Each round makes one invoice, so the numbers must follow `last` without a gap.
    assert.equal(value.invoiceNumber, last + 1 + index)
    // 3 x 33.33 is 99.99, which with 25 % VAT is 124.9875 and rounds to 124.99.
    assert.deepEqual([value.amountCurrency, value.amountOutstanding], [124.99, 124.99])
    assert.equal(value.postings[0].type, 'OUTGOING_INVOICE_CUSTOMER_POSTING')
    assert.deepEqual(
      value.orders.map(({ id, isClosed }: Record<string, unknown>) => [id, isClosed]),
      [[order.id, true]],
    )
  }
})

test('what cannot be invoiced stays an order', async () => {
  // Empties the receiver's address, so that order 3003 fails for that reason alone.
  await service.control('PATCH', 'records/order/3003', { receiverEmail: '' })
  const cases: [order: number, message: string][] = [
    [3013, 'Ordren er allerede fakturert.'],
    [3002, 'Ordren har ingen ordrelinjer.'],
    [3010, 'Ordren mangler kunde.'],
    [3003, 'E-postadresse for faktura mangler.'],
  ]
  for (const [order, message] of cases) {
    const { status, body } = await kari.put(`order/${order}/:invoice?invoiceDate=2026-03-11`)
    assert.deepEqual([status, body.validationMessages], [422, [{ message }]])
  }
  // A refusal must not leave the order half invoiced.
  assert.equal((await kari.get('order/3003')).value.isClosed, false)
  // Who gets invoices on paper needs no address.
  assert.equal((await kari.put('order/3009/:invoice?invoiceDate=2026-03-11')).status, 200)
  // Employee 105 has the `orders` bundle but not `invoices`.
  assert.equal((await ingrid.put('order/3001/:invoice?invoiceDate=2026-03-11')).status, 403)
})

test('an invoice keeps what it was made from', async () => {
  // `fields` brings the orders and their lines along, so the comparison at the end covers them
  // too.
  const before = (await kari.get('invoice/8020?fields=*,orders(*,orderLines(*))')).value
  const [order] = before.orders
  const [line] = order.orderLines
  // The requests are all started while the array is built, and the loop then awaits them one by
  // one. As each is to be refused, it does not matter which is handled first.
  for (const change of [
    kari.put(`order/${order.id}`, { customer: { id: 4001 } }),
    kari.post('order/orderline', { order: { id: order.id }, count: 1 }),
    kari.put(`order/orderline/${line.id}`, { count: 9 }),
    kari.del(`order/orderline/${line.id}`),
    kari.del(`order/${order.id}`),
  ]) {
    const { status, body } = await change
    assert.deepEqual(
      [status, body.validationMessages],
      [422, [{ message: 'Ordren er allerede fakturert.' }]],
    )
  }
  const after = await kari.get('invoice/8020?fields=*,orders(*,orderLines(*))')
  assert.deepEqual(after.value, before)
})

test('an order shows where its attachments are, and its invoice before it is sent', async () => {
  const form = new FormData()
  form.append('file', new File(['x'], 'skisse.png', { type: 'image/png' }))
  const { value: added } = await kari.put('order/3002/:attach', form)
  const { value } = await kari.get('order/3002?fields=attachment,preliminaryInvoice(id)')
  // The expected url begins with the host and has no scheme.
  const { host } = new URL(service.origin)
  assert.deepEqual(value.attachment, [
    {
      id: added.id,
      fileName: 'skisse.png',
      mimeType: 'image/png',
      url: `${host}/v2/document/${added.id}`,
    },
  ])
  // The preliminary invoice can be printed by 105, who gets 403 for an invoice that was sent.
  // Employee 205 belongs to another company, and for them 8001 does not exist.
  const { headers } = await ingrid.get(`invoice/${value.preliminaryInvoice.id}/pdf`)
  assert.equal(headers.get('content-type'), 'application/pdf')
  assert.equal((await ingrid.get('invoice/8001')).status, 403)
  assert.equal((await (await service.as(205)).get('invoice/8001/pdf')).status, 404)
})

test('a customer is entered once, and gets the usual terms', async () => {
  const company = { name: 'Ny AS', organizationNumber: '999888777' }
  const { value } = await kari.post('customer', company)
  assert.deepEqual(
    [value.invoicesDueIn, value.invoicesDueInType, value.invoiceSendMethod, value.currency.code],
    [14, 'DAYS', 'EMAIL', 'NOK'],
  )
  const again = await kari.post('customer', company)
  assert.deepEqual([again.status, again.body.code], [409, 7000])
  // An empty number counts as none, so two customers may both send it.
  assert.equal((await kari.post('customer', { name: 'A', organizationNumber: '' })).status, 201)
  assert.equal((await kari.post('customer', { name: 'B', organizationNumber: '' })).status, 201)

  const canReceive = async () =>
    (await kari.get('customer/invoiceSendType/query?customerId=4005&isCreditNote=false')).value
  // Customer 4005 is a private individual who wants EFaktura, so a phone number is all that is
  // needed to change the answer.
  assert.equal((await canReceive()).canReceiveEFaktura, false)
  await kari.put('customer/4005', { phoneNumberMobile: '+4790000000' })
  assert.equal((await canReceive()).canReceiveEFaktura, true)
})
