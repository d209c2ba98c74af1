import { today } from '@/utils/dates'
import { termsUntil } from '../components/paymentTerms'
import { amountOf, calculateDueDate, chosenDueDates, currencyOf } from '../store/orders'
import {
  type Currency,
  type Customer,
  InvoiceDueIn,
  type Order,
  type OrderDocument,
  type OrderLine,
  type PaymentTerms,
} from '../store/records'

/** What the user edits of an order. */
export type OrderForm = PaymentTerms & {
  isDueDateChosen?: boolean
  customer?: Customer
  /** Of the lines, while there are any: see `currencyOf`. */
  currency?: Currency
  orderDate: string
  reference: string
  comment: string
  receiverEmail: string
  /** New ones have ids below 0 until they are saved. */
  orderLines: OrderLine[]
  /** The files that are picked and not uploaded yet. */
  pending: OrderDocument[]
}

export const openOrderForm = (order: Order): OrderForm => ({
  customer: order.customer,
  currency: order.currency,
  orderDate: order.orderDate || today(),
  invoicesDueIn: order.invoicesDueIn ?? 14,
  invoicesDueInType: order.invoicesDueInType ?? InvoiceDueIn.DAYS,
  // Somebody may have changed it since.
  isDueDateChosen: chosenDueDates.get(order.id) === order.dueDate,
  reference: order.reference ?? '',
  comment: order.invoiceComment ?? '',
  receiverEmail: order.receiverEmail || order.customer?.invoiceEmail || '',
  orderLines: order.orderLines,
  pending: [],
})

/** One who was saved may have got a phone number since, or gets invoices another way by now. */
export const customerOf = ({ customer }: OrderForm, order: Order) =>
  customer?.id === order.customer?.id ? order.customer : customer

export const dueDateOf = ({ orderDate, invoicesDueInType, invoicesDueIn }: OrderForm) =>
  calculateDueDate(orderDate, invoicesDueInType, invoicesDueIn)

/** A customer brings terms and an address; what is missing there must not stay from the one before. */
export const withCustomer = (form: OrderForm, customer?: Customer): OrderForm => ({
  ...form,
  customer,
  ...(customer?.id && {
    invoicesDueIn: customer.invoicesDueIn ?? 14,
    invoicesDueInType: customer.invoicesDueInType ?? InvoiceDueIn.DAYS,
    isDueDateChosen: false,
    receiverEmail: customer.invoiceEmail ?? '',
  }),
})

export const withDueDate = (form: OrderForm, dueDate: string): OrderForm => ({
  ...form,
  ...termsUntil(form.orderDate, dueDate),
  isDueDateChosen: true,
})

/**
 * The service counts terms from the day of the invoice, the form from that of the order. So a due date that was
 * chosen for an older order holds only by other terms.
 */
export function termsOfInvoice(form: OrderForm) {
  const dueDate = dueDateOf(form)
  const isMoved = form.isDueDateChosen && form.orderDate !== today() && dueDate >= today()
  return isMoved ? termsUntil(today(), dueDate) : undefined
}

let lastTemporaryId = 0

/** Adds a line with the id 0, and puts any other in its place. */
export const withLine = (form: OrderForm, line: OrderLine): OrderForm => {
  const currency = currencyOf(form)
  return {
    ...form,
    currency,
    orderLines: line.id
      ? form.orderLines.map(other =>
          other.id === line.id ? { ...line, currency: other.currency } : other,
        )
      : // No two new lines may ever have the same id: by it a save knows what it has posted.
        [...form.orderLines, { ...line, currency, id: --lastTemporaryId }],
  }
}

export const withoutLine = (form: OrderForm, id?: number): OrderForm => ({
  ...form,
  orderLines: form.orderLines.filter(line => line.id !== id),
})

/** The order as a save wants it. */
export const toOrder = (form: OrderForm, order: Order): Order => ({
  id: order.id,
  number: order.number,
  customer: customerOf(form, order),
  currency: currencyOf(form),
  orderDate: form.orderDate,
  deliveryDate: form.orderDate,
  invoicesDueIn: form.invoicesDueIn,
  invoicesDueInType: form.invoicesDueInType,
  dueDate: dueDateOf(form),
  reference: form.reference,
  invoiceComment: form.comment,
  receiverEmail: form.receiverEmail,
  orderLines: form.orderLines,
  attachment: form.pending,
  amount: amountOf(form.orderLines),
  isPrioritizeAmountsIncludingVat: order.isPrioritizeAmountsIncludingVat,
})

/**
 * The form after a save, which may have ended halfway: what went through must not be sent again. `order`
 * is what the service holds now.
 */
export const afterSave = (form: OrderForm, order: Order, isSaved: boolean): OrderForm => ({
  ...form,
  orderLines: isSaved
    ? order.orderLines
    : form.orderLines.map(line => {
        const posted = order.orderLines.find(({ temporaryId }) => temporaryId === line.id)
        return posted ? { ...line, id: posted.id } : line
      }),
  pending: form.pending.filter(
    ({ url }) => !order.attachment?.some(({ pickedUrl }) => pickedUrl === url),
  ),
})
