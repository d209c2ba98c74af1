import { createSlice } from '@reduxjs/toolkit'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import type { LoadingStatus } from './loadingStatus'

export type ApprovalsState = {
  approvalModalLoadingStatus?: LoadingStatus
  isApprovalListLoading: boolean
  travelsAndExpensesToApproveCount: number
  travelsAndExpesesToApprove: TravelExpense[]
}

export const INITIAL_STATE: ApprovalsState = {
  isApprovalListLoading: false,
  travelsAndExpensesToApproveCount: 0,
  travelsAndExpesesToApprove: [],
}

/** Other employees' reports that wait for the user's approval. */
export const { reducer: approvalsReducer } = createSlice({
  name: 'approvals',
  initialState: INITIAL_STATE,
  reducers: {},
})
