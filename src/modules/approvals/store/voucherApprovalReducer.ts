import { createReducer } from '@reduxjs/toolkit'
import type { LoadingStatus } from './loadingStatus'

type Identified = { id: number }

export type VoucherApprovalState = {
  /** Waiting for the user's approval, newest first. */
  supplierInvoices: Identified[]
  supplierInvoicesCount?: number
  isLoadingSupplierInvoices: boolean
  isRefreshingSupplierInvoices: boolean
  detailsSupplierInvoice?: Identified
  isLoadingSupplierInvoice: boolean
  isLoadingModal: boolean
  modalLoadingStatus?: LoadingStatus
  employees: Identified[]
  voucherComments: Identified[]
  isLoadingComments: boolean
  projects: Identified[]
  searchedProjects: Identified[]
  isLoadingProjects: boolean
  departments: Identified[]
  isLoadingDepartments: boolean
}

export const INITIAL_STATE: VoucherApprovalState = {
  supplierInvoices: [],
  isLoadingSupplierInvoices: false,
  isRefreshingSupplierInvoices: false,
  isLoadingSupplierInvoice: false,
  isLoadingModal: false,
  employees: [],
  voucherComments: [],
  isLoadingComments: false,
  projects: [],
  searchedProjects: [],
  isLoadingProjects: false,
  departments: [],
  isLoadingDepartments: false,
}

const voucherApprovalReducer = createReducer(INITIAL_STATE, builder =>
  builder.addCase('SWITCH_ACCOUNTS', () => INITIAL_STATE),
)

export default voucherApprovalReducer
