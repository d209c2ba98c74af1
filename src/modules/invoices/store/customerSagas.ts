import { call, put, select } from 'typed-redux-saga'
import { isErrorResponse } from '@/api/failures'
import { logger } from '@/utils/logger'
import { customerApi } from './customerApi'
import { InvoiceActions } from './invoiceActions'
import { selectOpenOrder } from './invoicesSelectors'
import * as requests from './requests'

export function* postCustomer({
  payload: customer,
}: ReturnType<typeof InvoiceActions.requestCustomerCreate>) {
  try {
    const created = yield* call(requests.postCustomer, customer)
    const { currency } = customer
    yield* put(InvoiceActions.requestCustomerCreateDone({ ...created, currency }))
    yield* put(customerApi.util.invalidateTags(['Customers']))
    return true
  } catch {
    yield* put(InvoiceActions.requestCustomerCreateDone())
    return false
  }
}

export function* requestInvoiceSendType({
  payload: { customerId, isCreditNote },
}: ReturnType<typeof InvoiceActions.requestInvoiceSendType>) {
  try {
    const info = yield* call(requests.readInvoiceSendType, customerId, isCreditNote)
    yield* put(InvoiceActions.requestInvoiceSendTypeDone(info))
    return true
  } catch (failure) {
    if (!isErrorResponse(failure)) logger.log.error(failure)
    return false
  }
}

export function* requestSavePhoneNumber({
  payload: { customerId, phoneNumber, orderId, isCreditNote },
}: ReturnType<typeof InvoiceActions.requestSavePhoneNumber>) {
  try {
    yield* call(requests.putPhoneNumber, customerId, phoneNumber)
    // The user may have left the order meanwhile.
    if (!(yield* select(selectOpenOrder(orderId)))) return true
    // It brings the customer with the number, who may receive more with it.
    yield* put(InvoiceActions.requestOrder(orderId))
    yield* put(InvoiceActions.requestInvoiceSendType(customerId, isCreditNote))
    return true
  } catch (failure) {
    if (!isErrorResponse(failure)) logger.log.error(failure)
    return false
  } finally {
    yield* put(InvoiceActions.requestSavePhoneNumberDone())
  }
}
