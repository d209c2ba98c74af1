import { defineAction } from '@/store/defineAction'

export const REQUEST_SUPPLIER_INVOICES_TO_APPROVE_COUNT =
  'VOUCHER_APPROVAL:REQUEST_SUPPLIER_INVOICES_TO_APPROVE_COUNT'

export const requestSupplierInvoicesCount = defineAction(REQUEST_SUPPLIER_INVOICES_TO_APPROVE_COUNT)
