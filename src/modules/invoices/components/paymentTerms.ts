import { daysBetween } from '@/utils/dates'
import { calculateDueDate } from '../store/orders'
import { type Customer, InvoiceDueIn, type PaymentTerms } from '../store/records'

/** When the customer's own terms make an order due; nothing for a customer without terms. */
export const dueDateFor = (orderDate: string, customer?: Customer): string | undefined =>
  (customer?.invoicesDueInType &&
    customer.invoicesDueIn &&
    calculateDueDate(orderDate, customer.invoicesDueInType, customer.invoicesDueIn)) ||
  undefined

/** So many days, when the due date was chosen by hand. */
export const termsUntil = (orderDate: string, dueDate: string): PaymentTerms => ({
  invoicesDueIn: daysBetween(orderDate, dueDate),
  invoicesDueInType: InvoiceDueIn.DAYS,
})

/** The terms of a new order: the customer's own, unless the due date is another. */
export const termsFor = (
  orderDate: string,
  dueDate: string,
  customer: Customer,
): PaymentTerms & { dueDate?: string } => {
  const { invoicesDueIn, invoicesDueInType } = customer
  return invoicesDueIn && invoicesDueInType && dueDateFor(orderDate, customer) === dueDate
    ? { invoicesDueIn, invoicesDueInType }
    : { ...termsUntil(orderDate, dueDate), dueDate }
}
