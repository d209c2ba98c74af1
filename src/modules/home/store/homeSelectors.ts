import { createSelector } from '@reduxjs/toolkit'
import {
  selectHasArchiveReceptionAccess,
  selectHasCameraAccess,
  selectHasCompanyAccountingReportsAccess,
  selectHasCreateOrderAccess,
  selectHasTravelExpenseModuleAccess,
  selectHasTravelExpenseRole,
  selectHasVoucherReceptionAccess,
  selectIsReadOnly,
  selectTravelExpenseRatesEnabled,
} from '@/modules/session/store/permissionsReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import { UserDefaultHomeState } from './homeReducer'

export const selectUserHomeState = createSelector(
  [getEmployeeId, (state: RootState) => state.home.users],
  (employeeId, users) => ({
    ...UserDefaultHomeState,
    ...(employeeId !== null && users[employeeId]),
  }),
)

export const selectQuickActionsActive = (state: RootState) =>
  selectUserHomeState(state).quickActionsActive
export const selectLastPayslipDate = (state: RootState) =>
  selectUserHomeState(state).lastPayslipCheckedDate
export const selectSupportedModulesCount = (state: RootState) =>
  selectUserHomeState(state).supportedModulesCount

/** Whether the user's rights leave anything for the bar of quick actions to offer. */
export function selectIsQuickActionsBarDisplayed(state: RootState): boolean {
  if (selectHasCompanyAccountingReportsAccess(state)) return true
  if (selectIsReadOnly(state)) return false
  return (
    selectHasCreateOrderAccess(state) ||
    selectHasTravelExpenseModuleAccess(state) ||
    (selectHasCameraAccess(state) &&
      (selectHasTravelExpenseRole(state) ||
        selectHasVoucherReceptionAccess(state) ||
        selectHasArchiveReceptionAccess(state))) ||
    (selectHasTravelExpenseRole(state) && selectTravelExpenseRatesEnabled(state))
  )
}
