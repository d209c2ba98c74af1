import { useAppDispatch } from '@/store/hooks'
import type { ReportChange } from '../store/travelsAndExpensesSlice'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

/** Changes something on a report. Tells whether it did. */
export function useReportChange(travelExpenseId: number) {
  const dispatch = useAppDispatch()
  return async (change: Omit<ReportChange, 'travelExpenseId'>): Promise<boolean> => {
    const { updateExpenseItem } = travelsAndExpensesThunks
    const answer = await dispatch(updateExpenseItem({ travelExpenseId, ...change }))
    return updateExpenseItem.fulfilled.match(answer)
  }
}
