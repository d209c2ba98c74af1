import { createSelector } from '@reduxjs/toolkit'
import { selectPermissions } from '@/modules/session/store/permissionsReducer'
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

/** Whether the home screen counts on quick actions: the user may do something that one of them begins. */
export const selectIsQuickActionsBarDisplayed = (state: RootState) => {
  const may = selectPermissions(state)
  return (
    may.userIsAuthCompanyAccountingReports ||
    (!may.isReadOnly &&
      (may.userIsAuthCreateOrder ||
        may.hasTravelExpenseModuleAccess ||
        (may.hasCameraAccess &&
          (may.hasTravelExpenseRole ||
            may.hasVoucherReceptionModuleAccess ||
            may.hasArchiveReceptionModuleAccess)) ||
        (may.hasTravelExpenseRole && may.travelExpenseRatesEnabled)))
  )
}
