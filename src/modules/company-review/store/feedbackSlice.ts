import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import type { RootState } from '@/store/rootReducer'

const feedbackSlice = createSlice({
  name: 'myReviewfeedback',
  initialState: { isFeedbackFormSubmited: false } as Restored<{ isFeedbackFormSubmited: boolean }>,
  reducers: {
    setIsFeedbackFormSubmited: (state, { payload }: PayloadAction<boolean>) => {
      state.isFeedbackFormSubmited = payload
    },
  },
})

export const myReviewfeedback = feedbackSlice.reducer
export const feedbackActions = feedbackSlice.actions

export const selectIsFeedbackFormSubmitted = (state: RootState) =>
  state.myReviewfeedback.isFeedbackFormSubmited
