import type { TextKey } from '@/i18n/texts'
import type { InvoiceSendMethod, InvoiceSendTypeInfo } from '../store/records'

/** What decides how an order can be sent. */
export type Receiver = {
  isPrivateCustomer: boolean
  singleCustomerInvoice: boolean
  /** The way in which the customer got invoices so far. */
  invoiceSendMethod?: InvoiceSendMethod
  hasPhoneNumber: boolean
  /** What the customer can receive, once it is known. */
  invoiceSendType?: Partial<InvoiceSendTypeInfo>
  /** What the company can send, once it is known. */
  companyInvoiceSendTypes?: string[]
}

/** The company's way to eFaktura, direct or through Vipps. */
function eFakturaOf({ isPrivateCustomer, companyInvoiceSendTypes = [] }: Receiver) {
  if (!isPrivateCustomer) return undefined
  if (companyInvoiceSendTypes.includes('EFAKTURA')) return 'EFAKTURA'
  return companyInvoiceSendTypes.includes('VIPPS') ? 'VIPPS' : undefined
}

const offersEhf = ({ isPrivateCustomer, companyInvoiceSendTypes = [] }: Receiver) =>
  !isPrivateCustomer && companyInvoiceSendTypes.includes('EHF')

/** The ways to choose from: one that is better than e-mail, if there is one, e-mail, and by hand. */
export function offeredMethods(receiver: Receiver): InvoiceSendMethod[] {
  const best = eFakturaOf(receiver) ?? (offersEhf(receiver) ? 'EHF' : undefined)
  return best ? [best, 'EMAIL', 'MANUAL'] : ['EMAIL', 'MANUAL']
}

/** The way that is chosen until the user chooses another. */
export function usualMethod(receiver: Receiver): InvoiceSendMethod {
  const { invoiceSendType, singleCustomerInvoice, invoiceSendMethod = 'EMAIL' } = receiver
  const eFaktura = eFakturaOf(receiver)
  if (eFaktura && invoiceSendType?.canReceiveEFaktura) return eFaktura
  if (offersEhf(receiver) && invoiceSendType?.canReceiveEHF && !singleCustomerInvoice) return 'EHF'
  return invoiceSendMethod
}

/** Whether an invoice can go out this way. */
export function canSend(method: InvoiceSendMethod, email: string, receiver: Receiver): boolean {
  const { invoiceSendType, singleCustomerInvoice, hasPhoneNumber } = receiver
  switch (method) {
    case 'EMAIL':
      return email.trim() !== ''
    case 'EFAKTURA':
    case 'VIPPS':
      return (
        method === eFakturaOf(receiver) && !!invoiceSendType?.canReceiveEFaktura && hasPhoneNumber
      )
    case 'EHF':
      return offersEhf(receiver) && !!invoiceSendType?.canReceiveEHF && !singleCustomerInvoice
    case 'MANUAL':
      return false
    default:
      return true
  }
}

export type Note = { text: TextKey; isWarning?: boolean }

/** What the user should know of the chosen way; "phone" where the customer's number is missing. */
export function notesOn(method: InvoiceSendMethod, receiver: Receiver): Note[] | 'phone' {
  const { invoiceSendType, singleCustomerInvoice, invoiceSendMethod, hasPhoneNumber } = receiver
  const eFaktura = eFakturaOf(receiver)
  const wasEmail = invoiceSendMethod === 'EMAIL'
  if (method === 'EMAIL') {
    const notes: Note[] = []
    if (eFaktura && invoiceSendType?.canReceiveEFaktura)
      notes.push({ text: 'CUSTOMER_WANTS_TO_RECEIVE_EFAKTURA' })
    if (offersEhf(receiver) && invoiceSendType?.canReceiveEHF && !singleCustomerInvoice)
      notes.push({ text: 'CUSTOMER_WANTS_TO_RECEIVE_EHF' })
    return notes
  }
  if (method === eFaktura) {
    if (!hasPhoneNumber) return 'phone'
    if (!invoiceSendType?.canReceiveEFaktura)
      return [{ text: 'CANNOT_RECEIVE_FAKTURA', isWarning: true }]
    return wasEmail ? [{ text: 'CHANGED_SEND_METHOD_EFAKTURA' }] : []
  }
  if (method === 'EHF' && offersEhf(receiver)) {
    if (!invoiceSendType?.canReceiveEHF) return [{ text: 'CANNOT_RECEIVE_EHF', isWarning: true }]
    if (singleCustomerInvoice) return [{ text: 'CANNOT_SEND_EHF', isWarning: true }]
    return wasEmail ? [{ text: 'CHANGED_SEND_METHOD_EHF' }] : []
  }
  return []
}
