import { put, select } from 'typed-redux-saga'
import { requestSupplierInvoice } from './voucherApprovalActions'
import { selectVoucherApproval } from './voucherApprovalSelectors'

/** Reads an invoice again after a change, unless the user looks at another one by now. */
export function* readIfOpen(invoiceId: number) {
  const { openInvoiceId } = yield* select(selectVoucherApproval)
  if (openInvoiceId === invoiceId) yield* put(requestSupplierInvoice(invoiceId))
}
