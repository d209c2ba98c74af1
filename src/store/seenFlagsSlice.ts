import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { RootState } from './rootReducer'

/** The access overview is explained at the third occasion, not before. */
export const ACCESS_SCREEN_INFO_FLOW_DELAY_SEEN_COUNT = 3

export type SeenFlagsState = {
  notificationsPermisionsSeen: boolean
  timesheetGridInfoSeen: boolean
  /** The in-app messages that were closed. */
  isAppMessageSeen: string[]
  googlePlayServicesWarningSeen: boolean
  feedbackFlowSeen: boolean
  infoFlows: {
    isMyAccessOverviewSeen: { isSeen: boolean; count: number }
    movePaymentsInfoFlowSeen: boolean
    bankModuleInfoFlowSeen: boolean
  }
}

const initialState: SeenFlagsState = {
  notificationsPermisionsSeen: false,
  timesheetGridInfoSeen: false,
  isAppMessageSeen: [],
  googlePlayServicesWarningSeen: false,
  feedbackFlowSeen: false,
  infoFlows: {
    isMyAccessOverviewSeen: { isSeen: false, count: 0 },
    movePaymentsInfoFlowSeen: false,
    bankModuleInfoFlowSeen: false,
  },
}

const setNotificationsPermissionSeen = (state: SeenFlagsState) => {
  state.notificationsPermisionsSeen = true
}

export const { reducer: seenFlags, actions: seenFlagsActions } = createSlice({
  name: 'seenFlags',
  initialState,
  reducers: {
    timesheetGridInfoSeen: state => {
      state.timesheetGridInfoSeen = true
    },
    inAppMessageSeen: (state, { payload }: PayloadAction<string>) => {
      // A state stored by an earlier version may lack the list.
      state.isAppMessageSeen = [...(state.isAppMessageSeen ?? []), payload]
    },
    googlePlayServicesWarningsSeen: state => {
      state.googlePlayServicesWarningSeen = true
    },
    feedbackFlowSeen: state => {
      state.feedbackFlowSeen = true
    },
    increaseIsMyAccessOverviewSeenCount: ({ infoFlows: { isMyAccessOverviewSeen } }) => {
      if (isMyAccessOverviewSeen.count < ACCESS_SCREEN_INFO_FLOW_DELAY_SEEN_COUNT)
        isMyAccessOverviewSeen.count++
    },
    setIsMyAccessOverviewSeen: state => {
      state.infoFlows.isMyAccessOverviewSeen.isSeen = true
    },
    setIsMovePaymentsInfoFlow: (state, { payload }: PayloadAction<boolean>) => {
      state.infoFlows.movePaymentsInfoFlowSeen = payload
    },
    setBankModuleInfoFlowSeen: (state, { payload }: PayloadAction<boolean>) => {
      state.infoFlows.bankModuleInfoFlowSeen = payload
    },
  },
  extraReducers: builder =>
    builder
      .addCase('SESSION:REQUIRE_AUTHENTICATION_FINISH', setNotificationsPermissionSeen)
      .addCase('LOGIN_FINISHED', setNotificationsPermissionSeen)
      .addCase('LOGOUT', ({ timesheetGridInfoSeen }) => ({
        ...initialState,
        timesheetGridInfoSeen,
      })),
})

export const getNotificationsPermisionsSeen = (state: RootState) =>
  state.seenFlags.notificationsPermisionsSeen
export const selectGooglePlayServicesWarningSeen = (state: RootState) =>
  state.seenFlags.googlePlayServicesWarningSeen
export const selectIsMyAccessOverviewSeen = (state: RootState) =>
  state.seenFlags.infoFlows?.isMyAccessOverviewSeen?.isSeen ?? false
export const selectmovePaymentsInfoFlowSeen = (state: RootState) =>
  state.seenFlags.infoFlows?.movePaymentsInfoFlowSeen ?? false
export const selectBankModuleInfoFlowSeen = (state: RootState) =>
  state.seenFlags.infoFlows?.bankModuleInfoFlowSeen ?? false
