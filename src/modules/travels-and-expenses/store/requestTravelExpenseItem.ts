import { settleSave } from '@/modules/mileage/store/unsettledSaves'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import type { TravelExpense } from './records'
import { getTravelExpenseItem } from './requests'
import { lastWrite } from './writeInTurn'

/**
 * The service lists a trip's supplements and its toll beside the trip too. Here they stand only with the
 * trip, so that none is shown or counted twice.
 */
function withoutLinkedLines(report: TravelExpense): TravelExpense {
  const trips = report.mileageAllowances ?? []
  // 0 stands for no record.
  const linked = new Set([
    0,
    ...trips.flatMap(({ passengerSupplement, trailerSupplement }) => [
      passengerSupplement?.id,
      trailerSupplement?.id,
    ]),
  ])
  const tolls = new Set([0, ...trips.map(({ tollCost }) => tollCost?.id)])
  return {
    ...report,
    mileageAllowances: report.mileageAllowances?.filter(({ id }) => id && !linked.has(id)),
    costs: report.costs?.filter(({ id }) => id && !tolls.has(id)),
  }
}

/** A report as the service has it now. */
export async function readReport(travelExpenseId: number) {
  const report = await getTravelExpenseItem(travelExpenseId)
  return report && withoutLinkedLines(report)
}

/** Reads a report, which is then held by its id and selected. */
export const requestTravelExpenseItem = createAppAsyncThunk(
  'REQUEST_TRAVEL_EXPENSE_ITEM',
  async ({ travelExpenseId }: { travelExpenseId: number }) => {
    const writing = lastWrite(travelExpenseId)
    if (writing) await writing
    const settling = settleSave(travelExpenseId, { ignoreErrorMessage: true })
    // Should that fail, the report can't be read either, or it shows what is left over.
    if (settling) await settling.catch(() => {})
    return readReport(travelExpenseId)
  },
)
