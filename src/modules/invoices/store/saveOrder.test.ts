import { ledgoraApi } from '@/api/client'
import { runAction } from '@/store/watch'
import { EMPLOYEE, FAULTS, openFeature, service } from '@/testing/testService'
import { InvoiceActions } from './invoiceActions'
import { invoiceSagas } from './invoiceSagas'
import { selectOpenOrder } from './invoicesSelectors'
import { NOK, type Order, type OrderLine } from './records'

const VAT = { id: 3, name: '', number: '3', percentage: 25 }

const typedLine = (id: number, description: string, more: Partial<OrderLine> = {}): OrderLine => ({
  id,
  description,
  count: 1,
  unitPriceExcludingVatCurrency: 100,
  discount: 0,
  vatType: VAT,
  amountExcludingVatCurrency: 100,
  amountIncludingVatCurrency: 125,
  ...more,
})

/** Order 3001 has two lines, a reference and a comment. */
async function openOrder(id = 3001) {
  const app = await openFeature([invoiceSagas])
  expect(await runAction(InvoiceActions.requestOrder(id))).toBe(true)
  await service.requests()
  const open = () => selectOpenOrder(id)(app.getState()) as Order
  return {
    ...app,
    open,
    /** Saves the order as a form does, which knows new lines by ids of its own. */
    save: (order: Partial<Order>) =>
      runAction(InvoiceActions.requestOrderUpdate({ ...open(), attachment: [], ...order })),
    held: async () => (await app.read(`order/${id}?fields=*,orderLines(*)`)).value as Order,
  }
}

test('an order that was not changed is not sent', async () => {
  const { save, open, getState } = await openOrder()
  expect(await save({})).toBe(true)
  expect(await service.requests()).toEqual([])
  expect(open().orderLines).toHaveLength(2)
  expect(getState().invoices.loadingState).toEqual({ failed: false })
})

test('a save deletes, posts and changes lines, and then saves the head', async () => {
  const { save, open, held } = await openOrder()
  const [first, second] = open().orderLines as [OrderLine, OrderLine]
  const orderLines = [{ ...second, count: 2 }, typedLine(-1, 'Maling')]
  expect(await save({ orderLines, reference: 'Kari', invoicesDueInType: 'MONTHS' })).toBe(true)

  expect(await service.requests()).toEqual([
    `DELETE order/orderline/${first.id}`,
    `PUT order/orderline/${second.id}`,
    'POST order/orderline',
    'PUT order/3001',
  ])
  expect(await held()).toMatchObject({
    reference: 'Kari',
    invoiceComment: 'Takk for oppdraget.',
    invoicesDueInType: 'MONTHS',
    orderLines: [
      { description: 'Montering', count: 2 },
      { description: 'Maling', sortIndex: 2 },
    ],
  })
  expect(open()).toMatchObject({ reference: 'Kari', amount: 2 * 650 * 1.25 + 125 })
})

test('what a new customer lacks is not left as the former one had it', async () => {
  const { save, held } = await openOrder(3008)
  const customer = { id: 4009, name: 'Vestby Regnskap AS' }
  expect(await save({ customer, receiverEmail: undefined })).toBe(true)
  expect(await held()).toMatchObject({ customer, receiverEmail: '' })
})

test.each([
  ['with it', {}],
  ['without it', { currency: undefined }],
])('an order that is saved %s keeps the currency of its lines', async (_, change) => {
  const { save, open, held } = await openOrder(3008)
  expect(open().currency).toEqual({ id: 5, code: 'EUR' })
  const customer = { id: 4001, name: 'Fjord AS', currency: NOK }
  expect(await save({ customer, ...change })).toBe(true)
  expect(await held()).toMatchObject({ customer: { id: 4001 }, currency: { id: 5 } })
})

test.each([
  ['customer', () => ({ customer: { id: 4002, name: 'Berg AS' } })],
  ['line', (lines: OrderLine[]) => ({ orderLines: lines.map(line => ({ ...line, count: 10 })) })],
])('a %s that was changed unheard can be changed back', async (_, change) => {
  const { save, open, held } = await openOrder()
  await save({ orderLines: [typedLine(-1, 'Maling')] })
  const before = await held()
  await service.fault('order/*', 0, { isUnheard: true })
  expect(await save(change(open().orderLines))).toBe(false)
  expect(await held()).not.toEqual(before)
  expect(await save({})).toBe(true)
  expect(await held()).toEqual(before)
})

test('a new line that got there unheard goes when its user takes it out', async () => {
  const { save, open, held } = await openOrder()
  const { orderLines } = open()
  await service.rule({ method: 'POST', path: 'order/orderline', loseAnswer: true })
  await service.rule({ path: 'order/*', drop: true, times: 0 })
  expect(await save({ orderLines: [...orderLines, typedLine(-11, 'Maling')] })).toBe(false)
  await service.endRules()
  expect((await held()).orderLines).toHaveLength(3)
  expect(await save({ orderLines: [...orderLines, typedLine(-12, 'Maling')] })).toBe(true)
  expect((await held()).orderLines).toHaveLength(3)
  expect(await save({ orderLines })).toBe(true)
  expect((await held()).orderLines).toHaveLength(2)
})

test('what was refused need not be changed back', async () => {
  const { save, open } = await openOrder()
  const orderLines = open().orderLines.map(line => ({ ...line, count: 10 }))
  for (const change of [{ orderLines }, { reference: 'Kari' }]) {
    await service.rule({ method: 'PUT', path: 'order/*', status: 422 })
    expect(await save(change)).toBe(false)
  }
  await service.requests()
  expect(await save({})).toBe(true)
  expect(await service.requests()).toEqual([])
})

describe('whatever goes wrong, the next save does the rest, and every line is there once', () => {
  const cases = FAULTS.flatMap((fault, index) =>
    [0, 1, 2, 3].map(requests => ({ fault, requests, name: `fault ${index}` })),
  )
  test.each(cases)('$name after $requests requests', async ({ fault, requests }) => {
    const { save, open, held } = await openOrder()
    const [, second] = open().orderLines as [OrderLine, OrderLine]
    let lines = [second, typedLine(-1, 'Maling'), typedLine(-2, 'Maling')]
    await service.fault('order/*', requests, fault)
    const isSaved = await save({ orderLines: lines, reference: 'Ny' })
    await service.endRules()

    // The form learns the ids of what went through, and the user goes on typing.
    lines = lines.map(line => {
      const posted = open().orderLines.find(({ temporaryId }) => temporaryId === line.id)
      return { ...line, id: posted?.id ?? line.id, count: 3 }
    })
    expect(isSaved || (await save({ orderLines: lines, reference: 'Ny' }))).toBe(true)
    const count = isSaved ? 1 : 3
    expect(await held()).toMatchObject({ reference: 'Ny' })
    expect((await held()).orderLines.map(line => [line.description, line.count])).toEqual([
      ['Montering', isSaved ? 7.5 : 3],
      ['Maling', count],
      ['Maling', count],
    ])
  })
})

test('an order that was left before it came takes no place from the one opened since', async () => {
  const { getState } = await openFeature([invoiceSagas])
  await service.rule({ path: 'order/3001', delay: 500 })
  const left = runAction(InvoiceActions.requestOrder(3001))
  await runAction(InvoiceActions.requestOrder(3003))
  await left
  await new Promise(resolve => setTimeout(resolve, 1000))
  expect(selectOpenOrder(3003)(getState())?.number).toBe(14)
})

test("a line that somebody else has added isn't taken for deleted", async () => {
  const { save, held } = await openOrder()
  await service.add('orderLine', { company: 5094, order: 3001, description: 'Ny', sortIndex: 9 })
  await runAction(InvoiceActions.requestOrderList())
  expect(await save({ reference: 'Kari' })).toBe(true)
  expect((await held()).orderLines).toHaveLength(3)
})

describe('an order that somebody has deleted meanwhile', () => {
  test.each([
    ['is let go with its form', { reference: 'Kari' }, false],
    ['is let go too when a new line finds it out', { line: 'Maling' }, false],
    ['stays when nobody can say so', { reference: 'Kari' }, true],
  ])('%s', async (_, { line, ...change }: { line?: string; reference?: string }, isDeaf) => {
    const { save, open, getState } = await openOrder()
    await runAction(InvoiceActions.requestOrderList())
    await ledgoraApi.delete({ url: 'order', id: 3001 })
    if (isDeaf) await service.rule({ method: 'GET', path: 'order/*', drop: true, times: 0 })
    const orderLines = [...open().orderLines, ...(line ? [typedLine(-1, line)] : [])]
    expect(await save({ ...change, orderLines })).toBe(false)
    await service.endRules()
    expect(getState().invoices.orderList.values.some(({ id }) => id === 3001)).toBe(isDeaf)
    expect(getState().invoices.loadingState).toEqual({ failed: true })
  })
})

describe('an order is created once', () => {
  // Before it is sent, the app looks at what is there.
  const cases = FAULTS.flatMap(fault => [0, 1].map(requests => ({ fault, requests })))
  test.each(cases)('%j', async ({ fault, requests }) => {
    const { read } = await openFeature([invoiceSagas])
    const wish = InvoiceActions.requestOrderCreate({
      customerId: 4001,
      orderDate: '2025-03-12',
      deliveryDate: '2025-03-12',
      comment: '',
      reference: '',
      currency: { id: 1 },
      invoicesDueIn: 14,
      invoicesDueInType: 'DAYS',
    })
    const orders = async () =>
      (await read('order?orderDateFrom=2025-03-12&orderDateTo=2025-03-12')).values
    // One that looks the same was there before.
    expect(await runAction(wish)).toBe(true)
    await service.fault('order', requests, fault)
    const isCreated = await runAction(wish)
    await service.endRules()
    expect(isCreated || (await runAction(wish))).toBe(true)
    expect(await orders()).toHaveLength(2)
  })
})

test('a customer is created once, beside a namesake', async () => {
  const { getState, read } = await openFeature([invoiceSagas])
  const wish = InvoiceActions.requestCustomerCreate({
    name: 'Anna Lund',
    isPrivateIndividual: true,
  })
  await service.rule({ method: 'POST', path: 'customer', loseAnswer: true })
  await service.rule({ path: 'customer/*', drop: true, times: 0 })
  expect(await runAction(wish)).toBe(false)
  await service.endRules()
  expect(await runAction(wish)).toBe(true)

  const found = (await read('customer/query?query=Anna&fields=id,accountManager(id)')).values
  expect(found).toEqual([
    { id: 4004, accountManager: { id: 101 } },
    { id: getState().invoices.customerList[0]?.id, accountManager: { id: EMPLOYEE } },
  ])
})

test('orders are deleted one by one; what is refused stays, and what was lost or gone does not', async () => {
  const { getState } = await openFeature([invoiceSagas])
  await runAction(InvoiceActions.requestOrderList())
  await service.rule({ method: 'DELETE', path: 'order/3002', status: 500 })
  await service.rule({ method: 'DELETE', path: 'order/3003', loseAnswer: true })
  const ids = [3001, 3002, 3003, 999]
  expect(await runAction(InvoiceActions.requestOrderListDelete(ids))).toBe(false)
  const held = getState().invoices.orderList.values.map(({ id }) => id)
  expect([held.length, held.includes(3002)]).toEqual([10, true])
  expect(getState().toast.isNetworkOut).toBe(false)
})
