import type { Currency, VatType } from '@/modules/invoices/store/records'
import type { UserAccess } from './projectConstants'

// The service's records, with the members that the app reads. Dates are "YYYY-MM-DD".

export type ProjectListItem = {
  id: number
  name: string
  /** This and the last one are missing in what a search finds. */
  number?: string
  displayName: string
  customer?: { name: string }
  startDate?: string
  endDate?: string
  isReadyForInvoicing?: boolean
}

/** Who may be made the manager of a project. */
export type ProjectEmployee = {
  id: number
  firstName?: string
  lastName?: string
  department?: { id: number }
}

type ProjectAddress = {
  addressLine1?: string
  addressLine2?: string
  postalCode?: string
  city?: string
}

type ProjectCustomer = {
  id: number
  name: string
  phoneNumber?: string
  phoneNumberMobile?: string
  physicalAddress?: ProjectAddress
  postalAddress?: ProjectAddress
}

export type ProjectDetails = {
  id: number
  name: string
  displayName: string
  description?: string
  startDate?: string
  endDate?: string
  number?: string
  isFixedPrice?: boolean
  isInternal?: boolean
  /** Missing while a change of it is being saved. */
  isReadyForInvoicing?: boolean
  projectManager?: ProjectEmployee
  customer?: ProjectCustomer
  currency?: Currency
  deliveryAddress?: ProjectAddress
  contact?: { phoneNumberMobile?: string; phoneNumberWork?: string }
  vatType?: VatType
}

export type ProjectUserAccess = {
  accessAttachments: UserAccess
  accessOrderLines: UserAccess
  accessControlForms: UserAccess
  accessHours: UserAccess
}

/** A document of the open project. */
export type ProjectAttachment = {
  id: number
  mimeType: string
  archiveDate?: string
  /** Where the service has its content. */
  url: string
}

/** The company's project settings. */
export type ProjectSettings = {
  /** What is used on a project is billed to its customer, unless the project says otherwise. */
  isStandardReinvoicing: boolean
  isAllowMultipleProjectInvoiceVat: boolean
  /** The company marks projects as ready for invoicing. */
  markReadyForInvoicing: boolean
  resourcePlanning: boolean
}

/** A project as its form describes it. */
export type ProjectForm = {
  name: string
  customer?: { id: number; name: string }
  manager: ProjectEmployee
  startDate: string
  /** Empty for none. */
  endDate: string
  description: string
}
