import { createSelector } from '@reduxjs/toolkit'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import { UserDefaultHomeState } from './homeReducer'

export const selectUserHomeState = createSelector(
  [getEmployeeId, (state: RootState) => state.home.users],
  (employeeId, users) => ({
    ...UserDefaultHomeState,
    ...(employeeId !== null && users?.[employeeId]),
  }),
)

export const selectQuickActionsActive = (state: RootState) =>
  selectUserHomeState(state).quickActionsActive
export const selectLastPayslipDate = (state: RootState) =>
  selectUserHomeState(state).lastPayslipCheckedDate
export const selectSupportedModulesCount = (state: RootState) =>
  selectUserHomeState(state).supportedModulesCount
