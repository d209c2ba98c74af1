import { createReducer } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'

type Identified = { id: number }

export type InvoicesState = {
  invoiceList: { values: Identified[]; loading: boolean }
  orderList: { values: Identified[]; loading: boolean }
  /** The customers created during this run, newest first. */
  customerList: Identified[]
  vatTypeList: Identified[]
  /** The one operation that a screen waits for, and whether the last one failed. */
  loadingState: { event?: string; failed: boolean }
  settings: {
    /** Which of the two lists the home screen opens. */
    isUsingOrderView: boolean
    isUsingPrivateCustomer: boolean
  }
  countries: Identified[]
  currencyWrapper: { values: Identified[]; fetching: boolean }
}

export const INITIAL_STATE: InvoicesState = {
  invoiceList: { values: [], loading: false },
  orderList: { values: [], loading: false },
  customerList: [],
  vatTypeList: [],
  loadingState: { failed: false },
  settings: { isUsingOrderView: true, isUsingPrivateCustomer: false },
  countries: [],
  currencyWrapper: { values: [], fetching: false },
}

const invoicesReducer = createReducer(INITIAL_STATE, builder =>
  builder.addCase('LOGOUT', () => INITIAL_STATE).addCase('SWITCH_ACCOUNTS', () => INITIAL_STATE),
)

export default invoicesReducer

export const selectIsUsingOrderView = ({ invoices }: RootState) =>
  invoices.settings.isUsingOrderView
