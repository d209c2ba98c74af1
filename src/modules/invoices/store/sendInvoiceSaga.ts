import { call, put } from 'typed-redux-saga'
import { InvoiceActions } from './invoiceActions'
import { InvoiceSendMethod } from './records'
import * as requests from './requests'
import { saveDetails } from './saveOrderSagas'

/**
 * Turns an order into an invoice, which the service sends at once and nobody can call back. So the way
 * it goes has to stand there first: a step that fails ends the sending.
 */
export function* invoiceOrder({
  payload: { order, invoiceSendMethod, email, updateSendMethod, terms },
}: ReturnType<typeof InvoiceActions.requestInvoiceOrder>) {
  const { customer, currency } = order
  try {
    if (invoiceSendMethod === InvoiceSendMethod.EMAIL && email && email !== order.receiverEmail)
      yield* saveDetails({ ...order, receiverEmail: email })
    if (updateSendMethod && customer)
      yield* call(requests.putInvoiceSendMethod, customer.id, invoiceSendMethod)
    const invoice = yield* call(requests.invoiceOrder, order.id, terms)
    yield* put(
      InvoiceActions.requestInvoiceOrderDone({
        orderId: order.id,
        invoice: {
          ...invoice,
          customer: customer ?? invoice.customer,
          currency: currency ?? invoice.currency,
        },
      }),
    )
    return true
  } catch {
    yield* put(InvoiceActions.requestInvoiceOrderDone())
    return false
  }
}
