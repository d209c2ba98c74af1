import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { RootState } from '@/store/rootReducer'
import type { InAppMessage } from './types'

type InAppMessagingState = { message?: InAppMessage }

const initialState: InAppMessagingState = {}

const inAppMessagingSlice = createSlice({
  name: 'inAppMessaging',
  initialState,
  reducers: {
    setInAppMessage: (state, { payload }: PayloadAction<InAppMessage | undefined>) => {
      state.message = payload
    },
  },
})

export const { reducer: inAppMessagingReducer, actions: inAppMessagingActions } =
  inAppMessagingSlice

export const selectInAppMessage = ({ inAppMessaging }: RootState) => inAppMessaging.message
