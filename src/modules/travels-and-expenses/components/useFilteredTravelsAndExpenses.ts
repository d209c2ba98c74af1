import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import {
  STATE_APPROVED,
  STATE_COMPLETED,
  STATE_DELIVERED,
  STATE_OPEN,
  STATE_REJECTED,
  TravelExpenseType,
  type TravelExpense,
  type TravelExpenseState,
} from '../store/records'
import { filterTravelExpenseByState, filterTravelExpenseByType } from '../store/reportFilters'
import { useGetTravelsAndExpensesQuery } from '../store/travelsAndExpensesApi'

type Wanted = { travelExpenseType: TravelExpenseType; filterValues: readonly number[] }

const NONE: TravelExpense[] = []

/** The reports of a tab, whether they are being read, and whether some could not be. */
export function useFilteredTravelsAndExpenses({
  travelExpenseType,
  filterValues,
}: Wanted): [reports: TravelExpense[], isLoading: boolean, isIncomplete: boolean] {
  const employeeId = useAppSelector(getEmployeeId) ?? 0
  const isDelivered = travelExpenseType === TravelExpenseType.DELIVERED
  const useReports = (status: TravelExpenseState, isWanted: boolean) =>
    useGetTravelsAndExpensesQuery({ status, employeeId }, { skip: !isWanted })

  const lists = [
    useReports(STATE_REJECTED, !isDelivered),
    useReports(STATE_OPEN, !isDelivered),
    useReports(STATE_DELIVERED, isDelivered),
    useReports(STATE_APPROVED, isDelivered),
    useReports(STATE_COMPLETED, isDelivered),
  ]
  if (lists.some(({ isFetching }) => isFetching)) return [NONE, true, false]

  const reports = lists
    .flatMap(({ currentData }) => currentData ?? NONE)
    .filter(report => filterTravelExpenseByType(filterValues, report))
    .filter(report => !isDelivered || filterTravelExpenseByState(filterValues, report))
  return [reports, false, lists.some(({ isError, currentData }) => isError && !currentData)]
}
