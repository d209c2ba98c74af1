import { createReducer } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'

export type ReceptionState = { uploadInProgress: boolean }

const initialState: ReceptionState = { uploadInProgress: false }

/** The upload to the company's voucher or archive reception. */
const receptionReducer = createReducer(initialState, builder =>
  builder
    .addCase('RECEPTION:UPLOAD_REQUESTED', () => ({ uploadInProgress: true }))
    .addCase('RECEPTION:UPLOAD_SUCCEEDED', () => initialState)
    .addCase('RECEPTION:UPLOAD_FAILED', () => initialState)
    .addCase('LOGOUT', () => initialState)
    .addCase('SWITCH_ACCOUNTS', () => initialState),
)

export default receptionReducer

export const selectIsUploadingToReception = (state: RootState) => state.reception.uploadInProgress
