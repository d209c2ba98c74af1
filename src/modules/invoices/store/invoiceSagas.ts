import { call, put } from 'typed-redux-saga'
import { isErrorResponse } from '@/api/failures'
import { onEvery, onLatest } from '@/store/watch'
import { logger } from '@/utils/logger'
import { postCustomer, requestInvoiceSendType, requestSavePhoneNumber } from './customerSagas'
import { InvoiceActions } from './invoiceActions'
import {
  deleteOrder,
  deleteOrderLineList,
  deleteOrderList,
  postOrder,
  requestOrder,
  requestOrderList,
} from './orderSagas'
import * as requests from './requests'
import {
  updateOrder,
  updateOrderAttachmentList,
  updateOrderDetails,
  updateOrderLineList,
} from './saveOrderSagas'
import { invoiceOrder } from './sendInvoiceSaga'

export function* requestInvoiceList() {
  try {
    const invoices = yield* call(requests.readInvoices)
    // `localeCompare` makes a collator for each two texts: some thousand invoices take Android seconds.
    const latestFirst = invoices.sort(
      (a, b) => Date.parse(b.invoiceDueDate) - Date.parse(a.invoiceDueDate),
    )
    yield* put(InvoiceActions.requestInvoiceListDone(latestFirst))
    return true
  } catch {
    yield* put(InvoiceActions.requestInvoiceListDone())
    return false
  }
}

export function* requestInvoice({ payload }: ReturnType<typeof InvoiceActions.requestInvoice>) {
  try {
    const invoice = yield* call(requests.readInvoice, payload)
    yield* put(InvoiceActions.requestInvoiceDone(invoice))
    return true
  } catch {
    yield* put(InvoiceActions.requestInvoiceDone())
    return false
  }
}

export function* requestVatTypeList() {
  try {
    const vatTypes = yield* call(requests.readVatTypes)
    yield* put(InvoiceActions.requestVatTypeListDone(vatTypes))
    return true
  } catch {
    yield* put(InvoiceActions.requestVatTypeListDone())
    return false
  }
}

export function* requestInvoiceSettings() {
  try {
    const settings = yield* call(requests.readInvoiceSettings)
    yield* put(InvoiceActions.requestInvoiceSettingsDone(settings))
    return true
  } catch (failure) {
    if (!isErrorResponse(failure)) logger.log.error(failure)
    return false
  }
}

export function* invoiceSagas() {
  const actions = InvoiceActions
  // Of two reads of a list the newer one has it right.
  yield* onLatest(actions.requestInvoiceList, requestInvoiceList)
  yield* onEvery(actions.requestInvoice, requestInvoice)
  yield* onLatest(actions.requestOrderList, requestOrderList)
  yield* onEvery(actions.requestOrder, requestOrder)
  yield* onEvery(actions.requestOrderCreate, postOrder)
  yield* onEvery(actions.requestOrderDelete, deleteOrder)
  yield* onEvery(actions.requestOrderListDelete, deleteOrderList)
  yield* onEvery(actions.requestOrderLineListDelete, deleteOrderLineList)
  yield* onEvery(actions.requestOrderUpdate, updateOrder)
  yield* onEvery(actions.requestOrderLineListUpdate, updateOrderLineList)
  yield* onEvery(actions.requestOrderAttachmentListUpdate, updateOrderAttachmentList)
  yield* onEvery(actions.requestOrderDetailsUpdate, updateOrderDetails)
  yield* onEvery(actions.requestInvoiceOrder, invoiceOrder)
  yield* onEvery(actions.requestVatTypeList, requestVatTypeList)
  yield* onEvery(actions.requestCustomerCreate, postCustomer)
  // What the customer before could receive says nothing about this one.
  yield* onLatest(actions.requestInvoiceSendType, requestInvoiceSendType)
  yield* onEvery(actions.requestInvoiceSettings, requestInvoiceSettings)
  yield* onEvery(actions.requestSavePhoneNumber, requestSavePhoneNumber)
}
