import { runAction } from '@/store/watch'
import { FAULTS, openFeature, service } from '@/testing/testService'
import { InvoiceActions, type InvoiceWish } from './invoiceActions'
import { invoiceSagas } from './invoiceSagas'
import { selectOpenOrder } from './invoicesSelectors'
import type { Order } from './records'

async function openOrder(id = 3003) {
  const app = await openFeature([invoiceSagas])
  await runAction(InvoiceActions.requestOrder(id))
  const order = selectOpenOrder(id)(app.getState()) as Order
  await service.requests()
  return {
    ...app,
    send: (wish: Partial<InvoiceWish> = {}) =>
      runAction(
        InvoiceActions.requestInvoiceOrder({
          order,
          invoiceSendMethod: 'EMAIL',
          email: order.receiverEmail ?? '',
          updateSendMethod: false,
          ...wish,
        }),
      ),
    invoicesOfToday: async () =>
      (await app.read('invoice?invoiceDateFrom=2025-03-12&invoiceDateTo=2025-03-12')).values,
  }
}

test('the address and the method stand there before the invoice is made', async () => {
  const { send, getState } = await openOrder()
  expect(await send({ email: 'ny@berg.test' })).toBe(true)
  expect(await service.requests()).toEqual(['PUT order/3003', 'PUT order/3003/:invoice'])
  const { invoices } = getState()
  expect(invoices.invoiceList.values).toMatchObject([{ customer: { name: 'Berg AS' } }])
  expect(invoices.loadingState).toEqual({ failed: false })

  const other = await openOrder(3004)
  const wish = { invoiceSendMethod: 'EHF', email: 'x@y.test', updateSendMethod: true } as const
  expect(await other.send(wish)).toBe(true)
  expect(await service.requests()).toEqual(['PUT customer/4003', 'PUT order/3004/:invoice'])
})

test.each([
  ['address', 'order/3003', { email: 'ny@berg.test' }],
  ['method', 'customer/4002', { invoiceSendMethod: 'EHF', updateSendMethod: true }],
] as const)('nothing goes out when the new %s was refused', async (_, path, wish) => {
  const { send, invoicesOfToday, getState } = await openOrder()
  await service.rule({ method: 'PUT', path, status: 500 })
  expect(await send(wish)).toBe(false)
  expect(await invoicesOfToday()).toEqual([])
  expect(getState().invoices.loadingState).toEqual({ failed: true })
})

test.each(FAULTS)('an invoice goes out once: %p', async fault => {
  const { send, invoicesOfToday } = await openOrder()
  const wish = { terms: { invoicesDueIn: 8, invoicesDueInType: 'DAYS' } } as const
  for (const request of [0, 1]) {
    await service.reset()
    await service.fault('*', request, fault)
    const isSent = await send(wish)
    await service.endRules()
    expect(isSent || (await send(wish))).toBe(true)
    expect(await invoicesOfToday()).toMatchObject([{ invoiceDueDate: '2025-03-20' }])
  }
})

test('what a customer can receive counts for the newest customer alone', async () => {
  const { getState } = await openFeature([invoiceSagas])
  await service.rule({ path: 'customer/invoiceSendType/query', delay: 100 })
  const former = runAction(InvoiceActions.requestInvoiceSendType(4002, false))
  await runAction(InvoiceActions.requestInvoiceSendType(4001, false))
  expect(await former).toBe(false)
  expect(getState().invoices.invoiceSendType).toMatchObject({
    customerId: 4001,
    canReceiveEHF: false,
  })
})
