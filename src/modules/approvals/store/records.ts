type Named = { id: number; name: string }
type Person = { id: number; firstName?: string; lastName?: string }
type Currency = { id: number; code: string }

/** What the invoice is booked on, line by line. */
export type VoucherPosting = {
  id: number
  /** Only those of `INVOICE_EXPENSE` are the approver's business. */
  type: string
  description?: string
  amountGrossCurrency?: number
  currency?: Currency
  account?: { id: number; number?: number; name?: string }
  vatType?: { id: number; number?: string; percentage?: number; name?: string }
  project?: Named & { number?: string; displayName?: string; projectManager?: { id: number } }
  department?: Named & { departmentManager?: Person }
}

export const INVOICE_EXPENSE = 'INVOICE_EXPENSE'

/** How far a step of the approval chain has come. */
export const WAITING = 0
export const APPROVED = 1
export const REJECTED = 2

/** A step of the approval chain: who has to look at the invoice, and what they made of it. */
export type ApprovalListElement = {
  id: number
  status: number
  organisationLevel?: number
  employee?: Person
  project?: Named
  department?: Named
  actionDate?: string
  commentFromOriginator?: string
}

/** A supplier's invoice that waits for approval. The list brings only a part of it. */
export type SupplierInvoice = {
  id: number
  /** Below 0 for an ordinary invoice. */
  amountCurrency: number
  supplier?: { name?: string }
  invoiceNumber?: string
  invoiceDate?: string
  invoiceDueDate?: string
  currency?: Currency
  voucher: { id: number; postings: VoucherPosting[] }
  approvalListElements?: ApprovalListElement[]
}

export type VoucherComment = {
  id: number
  content: string
  sendTime: string
  sender?: Person
}

export type NewVoucherComment = Pick<VoucherComment, 'content' | 'sendTime'>

export type ApproverCandidate = Required<Person>

export type ProjectChoice = Named & { number?: string; projectManager?: { id: number } }

export type DepartmentChoice = Named & { departmentManager?: { id: number } }
