import { all, call, put } from 'typed-redux-saga'
import { isGone } from '@/api/failures'
import { notePlace } from '@/navigation/notePlace'
import { openTab } from '@/navigation/openTab'
import { InvoiceActions } from './invoiceActions'
import { chosenDueDates, completeOrder } from './orders'
import * as requests from './requests'

export function* requestOrderList() {
  try {
    const orders = (yield* call(requests.readOrders)).map(completeOrder)
    yield* put(InvoiceActions.requestOrderListDone(orders.sort((a, b) => b.number - a.number)))
    return true
  } catch {
    yield* put(InvoiceActions.requestOrderListDone())
    return false
  }
}

export function* requestOrder({ payload: id }: ReturnType<typeof InvoiceActions.requestOrder>) {
  try {
    const order = yield* call(requests.readOrder, id)
    yield* put(InvoiceActions.requestOrderDone(completeOrder(order)))
    return true
  } catch (failure) {
    yield* put(InvoiceActions.requestOrderDone())
    if (!isGone(failure)) return false
    // Somebody has deleted it, as the client has said.
    yield* put(InvoiceActions.requestOrderDeleteDone(id))
    return true
  }
}

export function* postOrder({ payload }: ReturnType<typeof InvoiceActions.requestOrderCreate>) {
  const isStillThere = notePlace()
  try {
    const { id } = yield* call(requests.postOrder, payload)
    if (payload.dueDate) chosenDueDates.set(id, payload.dueDate)
    const params = { id, fromQuickActions: payload.fromQuickActions }
    // The form reads the order as it opens. Who has gone elsewhere finds it in the list.
    if (isStillThere())
      openTab('HomeTab', {
        screen: 'Invoices',
        params: { screen: 'OrderList', params: { screen: 'OrderScreen', params } },
      })
    else yield* put(InvoiceActions.requestOrderList())
    return true
  } catch {
    return false
  } finally {
    yield* put(InvoiceActions.requestOrderCreateDone())
  }
}

export function* deleteOrder({
  payload: id,
}: ReturnType<typeof InvoiceActions.requestOrderDelete>) {
  try {
    yield* call(requests.deleteOrder, id)
    yield* put(InvoiceActions.requestOrderDeleteDone(id))
    return true
  } catch {
    yield* put(InvoiceActions.requestOrderDeleteDone())
    return false
  }
}

export function* deleteOrderList({
  payload: ids,
}: ReturnType<typeof InvoiceActions.requestOrderListDelete>) {
  const deleted: number[] = []
  for (const id of ids) {
    try {
      yield* call(requests.deleteOrder, id)
      deleted.push(id)
    } catch {
      // The client has told it; the order stays in the list.
    }
  }
  yield* put(InvoiceActions.requestOrderListDeleteDone(deleted))
  return deleted.length === ids.length
}

export function* deleteOrderLineList({
  payload,
}: ReturnType<typeof InvoiceActions.requestOrderLineListDelete>) {
  try {
    yield* all(payload.orderLines.map(({ id }) => call(requests.deleteOrderLine, id)))
    yield* put(InvoiceActions.requestOrderLineListDeleteDone(payload))
    return true
  } catch {
    yield* put(InvoiceActions.requestOrderLineListDeleteDone())
    return false
  }
}
