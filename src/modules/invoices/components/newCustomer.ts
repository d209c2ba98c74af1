import {
  type Address,
  type Currency,
  InvoiceDueIn,
  InvoiceSendMethod,
  type NewCustomer,
  NOK,
} from '../store/records'

export type CustomerForm = {
  name: string
  organizationNumber?: string
  email: string
  phoneNumber: string
  phoneNumberMobile: string
  invoiceSendMethod: InvoiceSendMethod
  invoiceEmail: string
  addressLine1: string
  postalCode: string
  city: string
  country?: Address['country']
  currency: Currency
}

export const EMPTY_FORM: CustomerForm = {
  name: '',
  email: '',
  phoneNumber: '',
  phoneNumberMobile: '',
  invoiceSendMethod: InvoiceSendMethod.EMAIL,
  invoiceEmail: '',
  addressLine1: '',
  postalCode: '',
  city: '',
  country: { id: 161, name: 'Norway' },
  currency: NOK,
}

/** Who the customer is, and whether the form asks only for what identifies one. */
type Kind = { isPrivate: boolean; isNameOnly: boolean }

export const sendMethodsFor = (isPrivate: boolean): InvoiceSendMethod[] =>
  isPrivate ? ['EMAIL', 'EFAKTURA', 'VIPPS', 'MANUAL'] : ['EMAIL', 'EHF', 'MANUAL']

/** Whether the form holds what the way of sending needs. */
export function isComplete(form: CustomerForm, { isPrivate, isNameOnly }: Kind): boolean {
  if (!form.name) return false
  if (isNameOnly) return true
  switch (form.invoiceSendMethod) {
    case 'EMAIL':
      return !!form.invoiceEmail
    case 'EHF':
      return !!form.postalCode && !!form.city && (isPrivate || !!form.organizationNumber)
    case 'EFAKTURA':
      return !!form.email || !!form.phoneNumberMobile
    case 'VIPPS':
      return !!form.phoneNumberMobile
    default:
      return true
  }
}

export function toCustomer(form: CustomerForm, { isPrivate, isNameOnly }: Kind): NewCustomer {
  const { addressLine1, postalCode, city, country } = form
  const postalAddress = { addressLine1, postalCode, city, country }
  return {
    name: form.name,
    organizationNumber: form.organizationNumber,
    email: form.email,
    phoneNumber: form.phoneNumber,
    phoneNumberMobile: form.phoneNumberMobile,
    isPrivateIndividual: isPrivate,
    postalAddress,
    ...(!isPrivate && { physicalAddress: postalAddress }),
    ...(!isNameOnly && {
      invoiceSendMethod: form.invoiceSendMethod,
      invoiceEmail: form.invoiceEmail,
      invoicesDueIn: 14,
      invoicesDueInType: InvoiceDueIn.DAYS,
      currency: form.currency,
    }),
  }
}
