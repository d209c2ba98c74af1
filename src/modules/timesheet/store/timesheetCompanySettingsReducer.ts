import { createReducer } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import { ACTIONS } from './actions'
import type { TimesheetCompanySettings } from './records'

const initialState: TimesheetCompanySettings = {
  timeClock: false,
  timesheetCompleted: false,
  flexBalance: false,
  vacationBalance: false,
  completeMonthlyHourLists: false,
}

export const timesheetCompanySettingsReducer = createReducer(initialState, builder =>
  builder
    .addCase(ACTIONS.requestCompanySettingsDone, (state, { payload }) => payload ?? state)
    .addMatcher(isCompanyReset, () => initialState),
)
