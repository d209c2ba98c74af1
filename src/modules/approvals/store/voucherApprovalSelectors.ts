import type { RootState } from '@/store/rootReducer'

export const selectVoucherApproval = ({ supplierInvoiceApproval }: RootState) =>
  supplierInvoiceApproval

/** The open invoice, once it has been read. */
export const selectDetails = (state: RootState) =>
  selectVoucherApproval(state).detailsSupplierInvoice

/**
 * Whether a decision may be sent: one at a time, and none while a cost is being moved, which would be
 * booked where it was.
 */
export const selectCanDecide = (state: RootState) => {
  const { isLoadingModal, movedCosts } = selectVoucherApproval(state)
  return !isLoadingModal && !movedCosts
}
