// The service's records, with the members that the app reads.

/** What a count of payment terms means. */
export const InvoiceDueIn = {
  DAYS: 'DAYS',
  MONTHS: 'MONTHS',
  RECURRING_DAY_OF_MONTH: 'RECURRING_DAY_OF_MONTH',
} as const
export type InvoiceDueIn = keyof typeof InvoiceDueIn

export const InvoiceSendMethod = {
  EMAIL: 'EMAIL',
  EHF: 'EHF',
  EFAKTURA: 'EFAKTURA',
  VIPPS: 'VIPPS',
  PAPER: 'PAPER',
  MANUAL: 'MANUAL',
} as const
export type InvoiceSendMethod = keyof typeof InvoiceSendMethod

export const PostingType = {
  INCOMING_PAYMENT: 'INCOMING_PAYMENT',
  INCOMING_PAYMENT_OPPOSITE: 'INCOMING_PAYMENT_OPPOSITE',
  INVOICE_EXPENSE: 'INVOICE_EXPENSE',
  OUTGOING_INVOICE_CUSTOMER_POSTING: 'OUTGOING_INVOICE_CUSTOMER_POSTING',
} as const
export type PostingType = keyof typeof PostingType

export type Currency = { id: number; code: string }
export type Country = { id: number; name: string; isoAlpha2Code?: string }

/** Where nothing else is known. */
export const NOK: Currency = { id: 1, code: 'NOK' }

export type Address = {
  addressLine1?: string
  postalCode?: string
  city?: string
  country?: Pick<Country, 'id'> & Partial<Country>
}

export type PaymentTerms = { invoicesDueIn: number; invoicesDueInType: InvoiceDueIn }

export type Customer = Partial<PaymentTerms> & {
  id: number
  name: string
  invoiceEmail?: string
  invoiceSendMethod?: InvoiceSendMethod
  currency?: Currency
  isPrivateIndividual?: boolean
  phoneNumber?: string
  phoneNumberMobile?: string
  /** The customer's orders are collected on one invoice. */
  singleCustomerInvoice?: boolean
  organizationNumber?: string
  email?: string
  postalAddress?: Address
  physicalAddress?: Address
}

export type NewCustomer = Omit<Customer, 'id'>

export type VatType = { id: number; name: string; number: string; percentage?: number }

export type Product = {
  id: number
  name: string
  /** The company's own number; a wholesaler's product has none. */
  number?: string
  elNumber?: string
  nrfNumber?: string
  /** What it is counted in. */
  productUnit?: { nameShort?: string }
  currency?: Currency
}

export type Wholesaler = { id: number; name: string; organizationNumber: string }

/** A line of an order or of a project. */
export type OrderLine = {
  /** Below 0 while the line is only typed. */
  id: number
  /** The id below 0 under which the line was typed. */
  temporaryId?: number
  /** None for a free text. */
  product?: Product
  description?: string
  count: number
  unitPriceExcludingVatCurrency?: number
  unitPriceIncludingVatCurrency?: number
  /** In percent. */
  discount?: number
  markup?: number
  vatType?: VatType
  amountExcludingVatCurrency?: number
  amountIncludingVatCurrency?: number
  currency?: Currency
  order?: { id: number }
  project?: { id: number }
  sortIndex?: number
  /** The next three are of project lines. */
  isChargeable?: boolean
  date?: string
  /** There once the line has been invoiced. */
  invoice?: { id: number }
}

/** The service's proposal for a line with a product. */
export type OrderLineTemplate = Partial<Omit<OrderLine, 'id'>> & { unitCostCurrency?: number }

export type OrderDocument = {
  /** None while the file is only picked. */
  id?: number
  fileName: string
  mimeType?: string
  /** Without a scheme; of a picked file, its address on the device. */
  url: string
  /** Where the file was picked that has been uploaded since. */
  pickedUrl?: string
}

export type Order = PaymentTerms & {
  id: number
  number: number
  customer?: Customer
  /** "YYYY-MM-DD", like every date here. */
  orderDate: string
  deliveryDate?: string
  receiverEmail?: string
  currency?: Currency
  isClosed?: boolean
  preliminaryInvoice?: { id: number; isCreditNote?: boolean }
  orderLines: OrderLine[]
  /** These two are worked out here. */
  amount: number
  dueDate: string
  // Lists of orders come without the rest.
  reference?: string
  invoiceComment?: string
  /** The prices of the lines are typed with VAT. */
  isPrioritizeAmountsIncludingVat?: boolean
  attachment?: OrderDocument[]
}

type InvoicePosting = {
  id: number
  type: PostingType
  date: string
  amountCurrency?: number
  currency?: Currency
}

export type Invoice = {
  id: number
  invoiceNumber: number
  invoiceDate: string
  invoiceDueDate: string
  customer?: Customer
  amountCurrency: number
  /** 0 means paid. */
  amountOutstanding: number
  currency?: Currency
  postings?: InvoicePosting[]
  // Lists of invoices come without the rest.
  amountCurrencyOutstanding?: number
  isCreditNote?: boolean
  orders?: { id: number; isPrioritizeAmountsIncludingVat?: boolean; orderLines?: OrderLine[] }[]
}

/** What a customer can receive. */
export type InvoiceSendTypeInfo = {
  /** Whom it was asked for. */
  customerId: number
  canReceiveEHF?: boolean
  canReceiveEFaktura?: boolean
}

export type InvoiceSettings = { sendTypes?: string[] }
