import {
  selectHasTimesheetModuleAccess,
  selecthasModuleVacationBalance,
  selectIsVacationBalanceEnabledForEmployee,
} from '@/modules/session/store/permissionsReducer'
import { selectIsContact } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'

/** Whether the company and the employee keep account of vacation. */
export const selectHasVacationAccess = (state: RootState) =>
  selecthasModuleVacationBalance(state) &&
  !selectIsContact(state) &&
  selectIsVacationBalanceEnabledForEmployee(state) &&
  selectHasTimesheetModuleAccess(state)
