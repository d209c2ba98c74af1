import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

const feedbackSlice = createSlice({
  name: 'myReviewfeedback',
  initialState: { isFeedbackFormSubmited: false },
  reducers: {
    setIsFeedbackFormSubmited: (state, { payload }: PayloadAction<boolean>) => {
      state.isFeedbackFormSubmited = payload
    },
  },
})

export const myReviewfeedback = feedbackSlice.reducer
export const feedbackActions = feedbackSlice.actions
