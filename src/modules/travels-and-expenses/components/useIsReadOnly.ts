import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import type { TravelExpense } from '../store/records'
import { isEditable } from '../store/reportRules'

/** Whether a report can only be looked at: it has been sent, or its user may do no more. */
export const useIsReadOnly = (report: TravelExpense) =>
  useAppSelector(selectIsReadOnly) || !isEditable(report)
