import { createReducer } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'
import {
  uploadToReception,
  uploadToReceptionFailed,
  uploadToReceptionSucceeded,
} from './receptionActions'

type ReceptionState = { uploadInProgress: boolean }

const initialState: ReceptionState = { uploadInProgress: false }

/** The upload to the company's voucher or archive reception. */
const receptionReducer = createReducer(initialState, builder =>
  builder
    .addCase(uploadToReception.type, () => ({ uploadInProgress: true }))
    .addCase(uploadToReceptionSucceeded.type, () => initialState)
    .addCase(uploadToReceptionFailed.type, () => initialState)
    .addCase('LOGOUT', () => initialState)
    .addCase('SWITCH_ACCOUNTS', () => initialState),
)

export default receptionReducer

export const selectIsUploadingToReception = (state: RootState) => state.reception.uploadInProgress
