import { STATE_APPROVED, STATE_COMPLETED, STATE_DELIVERED, type TravelExpense } from './records'
import { isExpense, isMileage, isTravel } from './reportRules'

export const FILTER_TURNED_OFF = 0
export const FILTER_TURNED_ON = 1

// Where each filter stands among the six flags of the list.
export const EXPENSE_FILTER = 0
export const TRAVEL_FILTER = 1
export const MILEAGE_FILTER = 2
export const DELIVERED_STATE_FILTER = 3
export const APPROVED_STATE_FILTER = 4
export const COMPLETED_STATE_FILTER = 5

export const ALL_FILTERS_ON: readonly number[] = Array.from({ length: 6 }, () => FILTER_TURNED_ON)

type Test = (report: TravelExpense) => boolean

/** Keeps what passes one of the tests that are turned on; with all of them on, everything. */
const filterBy = (tests: [flag: number, test: Test][]) => {
  return (filterValues: readonly number[], report: TravelExpense) => {
    const wanted = tests.filter(([flag]) => filterValues[flag] === FILTER_TURNED_ON)
    return wanted.length === tests.length || wanted.some(([, test]) => test(report))
  }
}

export const filterTravelExpenseByType = filterBy([
  [EXPENSE_FILTER, isExpense],
  [TRAVEL_FILTER, isTravel],
  [MILEAGE_FILTER, isMileage],
])

export const filterTravelExpenseByState = filterBy([
  [DELIVERED_STATE_FILTER, ({ state }) => state === STATE_DELIVERED],
  [APPROVED_STATE_FILTER, ({ state }) => state === STATE_APPROVED],
  [COMPLETED_STATE_FILTER, ({ state }) => state === STATE_COMPLETED],
])
