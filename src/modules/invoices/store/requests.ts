import { ledgoraApi } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { deleteOnce } from '@/api/deleteOnce'
import { get, valueOf, valuesOf } from '@/api/envelope'
import { HttpStatus } from '@/api/httpStatus'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope } from '@/api/types'
import { getEmployeeId, getServerUrl } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import { without } from '@/store/without'
import { today, yearsFromNow } from '@/utils/dates'
import { CUSTOMER_FIELDS } from './customerApi'
import type { NewOrder } from './invoiceActions'
import {
  type Customer,
  type Invoice,
  type InvoiceSendMethod,
  type InvoiceSendTypeInfo,
  type InvoiceSettings,
  type NewCustomer,
  NOK,
  type Order,
  type OrderDocument,
  type OrderLine,
  type PaymentTerms,
  type VatType,
} from './records'

type Created = { id: number }

// Invoices

const INVOICE_LIST_FIELDS =
  'id, invoiceDate, invoiceDueDate, customer(*, currency(id, code)), invoiceNumber, amountCurrency, amountOutstanding, postings(id, type, date), currency(id, code)'
const INVOICE_FIELDS =
  'id, invoiceDate, currency(id, code), isCreditNote, amountCurrencyOutstanding, postings(*, currency(*)), invoiceDueDate, invoiceNumber, amountOutstanding, orders(isPrioritizeAmountsIncludingVat, orderLines(*, vatType(*), product(*))), amountCurrency, customer(*, currency(id, code))'

export const readInvoices = (fields = INVOICE_LIST_FIELDS) =>
  valuesOf(
    get<Invoice>('invoice', {
      invoiceDateFrom: yearsFromNow(-1),
      invoiceDateTo: yearsFromNow(1),
      fields,
    }),
  )

export const readInvoice = (id: number) =>
  valueOf(get<Invoice>('invoice', { fields: INVOICE_FIELDS }, id))

/** Makes the invoice of an order, by other terms if need be, and sends it the way that the customer gets invoices. */
export const invoiceOrder = (orderId: number, terms?: PaymentTerms) =>
  sendOnce(
    ['invoice', orderId],
    async () => {
      if (terms) await ledgoraApi.put({ url: 'order', id: orderId, data: terms })
      return valueOf(
        ledgoraApi.put<ApiEnvelope<Invoice>>({
          url: `order/${orderId}/:invoice`,
          params: { invoiceDate: today() },
        }),
      )
    },
    async () =>
      (await readInvoices(`${INVOICE_LIST_FIELDS}, orders(id)`)).find(({ orders }) =>
        orders?.some(({ id }) => id === orderId),
      ),
  )

export const readInvoiceSettings = () => valueOf(get<InvoiceSettings>('invoice/settings'))

// Orders

const ORDER_LIST_FIELDS =
  'id, receiverEmail, customer(*, currency(id, code)), orderDate, deliveryDate, orderLines(*, vatType(*)), number, invoicesDueIn, invoicesDueInType, isClosed, preliminaryInvoice(id, isCreditNote), currency(id, code)'
const ORDER_FIELDS =
  'id, isPrioritizeAmountsIncludingVat, customer(*, currency(id, code), postalAddress(country)), orderDate, deliveryDate, invoiceComment, reference, number, invoicesDueIn, invoicesDueInType, orderLines(*, vatType(*), product(*)), preliminaryInvoice(id, isCreditNote), attachment, receiverEmail, currency(id, code)'

type ReadOrder = Omit<Order, 'amount' | 'dueDate'>

const readOrdersBetween = (orderDateFrom: string, orderDateTo: string, fields: string) =>
  valuesOf(get<ReadOrder>('order', { orderDateFrom, orderDateTo, isClosed: 'false', fields }))

export const readOrders = () =>
  readOrdersBetween(yearsFromNow(-1), yearsFromNow(1), ORDER_LIST_FIELDS)

export const readOrder = (id: number) =>
  valueOf(get<ReadOrder>('order', { fields: ORDER_FIELDS }, id))

export function postOrder({ customerId, comment, ...order }: NewOrder) {
  const { orderDate, deliveryDate, reference, currency, invoicesDueIn, invoicesDueInType } = order
  const data = {
    customer: { id: customerId },
    orderDate,
    deliveryDate,
    reference,
    invoiceComment: comment,
    currency,
    invoicesDueIn,
    invoicesDueInType,
    receiverEmail: order.receiverEmail,
  }
  return createOnce<Created>(
    ['order', data],
    async () => {
      const fields = 'customer(id), reference, invoiceComment'
      const orders = await readOrdersBetween(orderDate, orderDate, fields)
      return orders.filter(
        other =>
          other.customer?.id === customerId &&
          other.reference === reference &&
          other.invoiceComment === comment,
      )
    },
    () => valueOf(ledgoraApi.post<ApiEnvelope<Created>>({ url: 'order', data })),
  )
}

/** Nothing may be left out: the service would keep what the former customer had. */
export const putOrder = (order: Order) =>
  ledgoraApi.put({
    url: 'order',
    id: order.id,
    data: {
      customer: order.customer && { id: order.customer.id },
      orderDate: order.orderDate,
      deliveryDate: order.deliveryDate,
      invoicesDueIn: order.invoicesDueIn,
      invoicesDueInType: order.invoicesDueInType,
      reference: order.reference ?? '',
      invoiceComment: order.invoiceComment ?? '',
      receiverEmail: order.receiverEmail ?? '',
      isPrioritizeAmountsIncludingVat: order.isPrioritizeAmountsIncludingVat ?? false,
      currency: order.currency ?? { id: NOK.id },
    },
  })

/** What has gone already is deleted too, perhaps by an earlier try whose answer was lost. */
const remove = (url: string, id: number) =>
  ledgoraApi.delete({ url, id, successStatus: HttpStatus.NOT_FOUND })

/** Whether the service knows the order no more. Asks in silence. */
export async function isOrderGone(id: number): Promise<boolean> {
  const { value } = await ledgoraApi.get<ApiEnvelope>({
    url: 'order',
    id,
    params: { fields: 'id' },
    successStatus: HttpStatus.NOT_FOUND,
  })
  return !value
}

export const deleteOrder = (id: number) =>
  deleteOnce(
    'order',
    id,
    () => isOrderGone(id),
    () => remove('order', id),
  )

// Order lines

export const deleteOrderLine = (id: number) => remove('order/orderline', id)

/** The new line that was last sent for each order: what stands there may be that. */
const sentLines = new Map<number, OrderLine>()

const findSentLine = async (orderId: number, known: OrderLine[]) => {
  const sent = sentLines.get(orderId)
  return (await readOrder(orderId)).orderLines.find(
    found =>
      !known.some(({ id }) => id === found.id) &&
      found.sortIndex === sent?.sortIndex &&
      found.count === sent?.count &&
      found.product?.id === sent?.product?.id &&
      (found.description ?? '') === (sent?.description ?? ''),
  )
}

/**
 * Posts a new line and gives it as the service holds it: after a lost answer perhaps as it was before
 * the user changed it. `known` are the lines of the order that the service is known to hold.
 */
export const postOrderLine = (line: OrderLine, orderId: number, known: OrderLine[]) =>
  sendOnce<OrderLine>(
    ['order line', line.id],
    async () => {
      sentLines.set(orderId, line)
      const data = {
        ...without(line, 'id'),
        product: line.product ? { id: line.product.id } : {},
        order: { id: orderId },
      }
      const answer = ledgoraApi.post<ApiEnvelope<Created>>({ url: 'order/orderline', data })
      return { ...line, id: (await valueOf(answer)).id }
    },
    () => findSentLine(orderId, known),
  )

/** Deletes the new line that got there unheard, once its user has taken it out of the order's `lines`. */
export async function deleteSentLine(orderId: number, lines: OrderLine[], known: OrderLine[]) {
  const sent = sentLines.get(orderId)
  if (!sent || lines.some(({ id }) => id === sent.id)) return
  // There is nothing to send: this only looks for what an unanswered request has left.
  await sendOnce(
    ['order line', sent.id],
    async () => {},
    async () => {
      const found = await findSentLine(orderId, known)
      if (found) await deleteOrderLine(found.id)
    },
  )
}

export const putOrderLine = (line: OrderLine) =>
  valueOf(
    ledgoraApi.put<ApiEnvelope<OrderLine>>({
      url: 'order/orderline',
      id: line.id,
      data: {
        ...without(line, 'id', 'order', 'temporaryId'),
        product: line.product ? { id: line.product.id } : null,
      },
    }),
  )

// Attachments

/** The address of a document as orders have it: without a scheme. */
const addressOf = (id: number) =>
  `${getServerUrl(getState()).replace(/^https?:\/\//, '')}/v2/document/${id}`

/** Uploads a picked file. `known` are the documents that the order has already. */
export async function attachFile(file: OrderDocument, orderId: number, known: OrderDocument[]) {
  const { fileName: name, mimeType = 'application/octet-stream', url: path } = file
  const { id } = await sendOnce<{ id?: number }>(
    ['attachment', orderId, path],
    () =>
      valueOf(
        ledgoraApi.put<ApiEnvelope<Created>>({
          url: `order/${orderId}/:attach`,
          data: { multipartForm: { files: [{ path, name, mimeType }] } },
        }),
      ),
    async () =>
      (await readOrder(orderId)).attachment?.find(
        found => found.fileName === name && !known.some(({ id: other }) => other === found.id),
      ),
  )
  return { ...file, id, url: addressOf(id ?? 0), pickedUrl: path }
}

// Customers

export function postCustomer(customer: NewCustomer) {
  const data = {
    ...customer,
    singleCustomerInvoice: false,
    accountManager: { id: getEmployeeId(getState()) },
  }
  return createOnce<Customer>(
    ['customer', data],
    async () => {
      const params = { from: 0, count: 25, query: customer.name, fields: CUSTOMER_FIELDS }
      const found = await valuesOf(get<Customer>('customer/query', { ...params, sorting: '-id' }))
      return found.filter(({ name }) => name === customer.name)
    },
    () => valueOf(ledgoraApi.post<ApiEnvelope<Customer>>({ url: 'customer', data })),
  )
}

export const putInvoiceSendMethod = (id: number, invoiceSendMethod: InvoiceSendMethod) =>
  ledgoraApi.put({ url: 'customer', id, data: { id, invoiceSendMethod } })

export const putPhoneNumber = (id: number, phoneNumberMobile: string) =>
  ledgoraApi.put({ url: 'customer', id, data: { phoneNumberMobile } })

export const readInvoiceSendType = async (customerId: number, isCreditNote: boolean) => ({
  ...(await valueOf(
    get<Omit<InvoiceSendTypeInfo, 'customerId'>>('customer/invoiceSendType/query', {
      customerId: String(customerId),
      isCreditNote: String(isCreditNote),
    }),
  )),
  customerId,
})

export const readVatTypes = () =>
  valuesOf(get<VatType>('ledger/vatType', { typeOfVat: 'OUTGOING' }))
