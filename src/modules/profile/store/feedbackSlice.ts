import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import { today } from '@/utils/dates'

export type FeedbackState = {
  /** The day on which the app last asked for a store review. */
  lastFeedbackDate: string | null
  isGoogleReviewVisible: boolean
  isGoogleReviewSeen: boolean
}

const initialState: Restored<FeedbackState> = {
  lastFeedbackDate: null,
  isGoogleReviewVisible: false,
  isGoogleReviewSeen: false,
}

export const feedbackSlice = createSlice({
  name: 'feedback',
  initialState,
  reducers: {
    setGoogleReviewVisible: (state, { payload }: PayloadAction<boolean>) => {
      state.isGoogleReviewVisible = payload
    },
    setGoogleReviewSeen: state => {
      state.isGoogleReviewSeen = true
    },
  },
  extraReducers: builder =>
    builder
      .addCase(
        'requestFeedback/fulfilled',
        (state, { payload: asked }: PayloadAction<boolean, 'requestFeedback/fulfilled'>) => {
          if (asked) state.lastFeedbackDate = today()
        },
      )
      // An app that was closed while the banner showed doesn't bring it back.
      .addCase('SESSION:BOOTSTRAP_APP', state => {
        state.isGoogleReviewVisible = false
      }),
})

export const feedbackReducer = feedbackSlice.reducer
export const feedbackActions = feedbackSlice.actions
