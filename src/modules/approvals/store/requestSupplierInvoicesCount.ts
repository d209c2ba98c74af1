import { createAction } from '@reduxjs/toolkit'

/** Apart from the other actions: the start knows this one alone. */
export const requestSupplierInvoicesCount = createAction(
  'VOUCHER_APPROVAL:REQUEST_SUPPLIER_INVOICES_TO_APPROVE_COUNT',
)
