import { act, renderHook } from '@testing-library/react-native'
import { runAction } from '@/store/watch'
import { openFeature } from '@/testing/testService'
import { termsFor } from '../components/paymentTerms'
import { InvoiceActions } from '../store/invoiceActions'
import { invoiceSagas } from '../store/invoiceSagas'
import { selectOpenOrder } from '../store/invoicesSelectors'
import type { Order } from '../store/records'
import { openOrderForm, termsOfInvoice, withDueDate } from './orderForm'
import { useOrderForm } from './useOrderForm'

test('a due date that was chosen for an older order holds when its form is opened anew', async () => {
  const { getState, read } = await openFeature([invoiceSagas])
  const open = async (id: number) => {
    await runAction(InvoiceActions.requestOrder(id))
    return selectOpenOrder(id)(getState()) as Order
  }
  const termsOf = async (id: number) => termsOfInvoice(openOrderForm(await open(id)))

  const customer = {
    id: 4002,
    name: 'Berg AS',
    invoicesDueIn: 14,
    invoicesDueInType: 'DAYS',
  } as const
  const create = async (dueDate: string) => {
    const orderDate = '2025-03-10'
    const rest = { deliveryDate: orderDate, comment: '', reference: dueDate, currency: { id: 1 } }
    const terms = termsFor(orderDate, dueDate, customer)
    await runAction(
      InvoiceActions.requestOrderCreate({ customerId: 4002, orderDate, ...rest, ...terms }),
    )
    const { values } = await read('order?fields=*')
    return Math.max(...(values as Order[]).map(({ id }) => id))
  }
  expect(await termsOf(await create('2025-04-01'))).toEqual({
    invoicesDueIn: 20,
    invoicesDueInType: 'DAYS',
  })
  const id = await create('2025-03-24')
  expect(await termsOf(id)).toBeUndefined()

  const { result } = await renderHook(useOrderForm, { initialProps: await open(id) })
  await act(() => result.current.change(form => withDueDate(form, '2025-03-20')))
  await act(() => result.current.save())
  expect(await termsOf(id)).toEqual({ invoicesDueIn: 8, invoicesDueInType: 'DAYS' })
})
