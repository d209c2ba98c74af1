import { useAppDispatch } from '@/store/hooks'
import type { TravelExpense } from '../store/records'
import type { ReportChange } from '../store/travelsAndExpensesSlice'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'

/** Changes something on a report; what it doesn't name goes along as it stands. Tells whether it did. */
export function useReportChange(report: TravelExpense) {
  const dispatch = useAppDispatch()
  return async (part: Partial<ReportChange>): Promise<boolean> => {
    const { updateExpenseItem } = travelsAndExpensesThunks
    const { id, project, isChargeable, title, isIncludeAttachedReceiptsWhenReinvoicing } = report
    const change = {
      travelExpenseId: id,
      projectOrOrder: project,
      isChargeable: Boolean(isChargeable),
      title,
      isIncludeAttachedReceiptsWhenReinvoicing,
      ...part,
    }
    return updateExpenseItem.fulfilled.match(await dispatch(updateExpenseItem(change)))
  }
}
