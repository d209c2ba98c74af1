import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Restored } from './restored'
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
  infoFlows: Restored<{
    isMyAccessOverviewSeen: { isSeen: boolean; count: number }
    movePaymentsInfoFlowSeen: boolean
    bankModuleInfoFlowSeen: boolean
  }>
}

const initialState: Restored<SeenFlagsState> = {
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

const infoFlowsOf = (state: Restored<SeenFlagsState>) => (state.infoFlows ??= {})
const accessOverviewOf = (state: Restored<SeenFlagsState>) =>
  (infoFlowsOf(state).isMyAccessOverviewSeen ??= { isSeen: false, count: 0 })

const setNotificationsPermissionSeen = (state: Restored<SeenFlagsState>) => {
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
      state.isAppMessageSeen = [...(state.isAppMessageSeen ?? []), payload]
    },
    googlePlayServicesWarningsSeen: state => {
      state.googlePlayServicesWarningSeen = true
    },
    feedbackFlowSeen: state => {
      state.feedbackFlowSeen = true
    },
    increaseIsMyAccessOverviewSeenCount: state => {
      const overview = accessOverviewOf(state)
      if (overview.count < ACCESS_SCREEN_INFO_FLOW_DELAY_SEEN_COUNT) overview.count++
    },
    setIsMyAccessOverviewSeen: state => {
      accessOverviewOf(state).isSeen = true
    },
    setIsMovePaymentsInfoFlow: (state, { payload }: PayloadAction<boolean>) => {
      infoFlowsOf(state).movePaymentsInfoFlowSeen = payload
    },
    setBankModuleInfoFlowSeen: (state, { payload }: PayloadAction<boolean>) => {
      infoFlowsOf(state).bankModuleInfoFlowSeen = payload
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
