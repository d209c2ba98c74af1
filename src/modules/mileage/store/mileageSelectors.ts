import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import type { MileageHistoryEntry } from './mileageHistorySlice'

export const selectMileageState = ({ mileage }: RootState) => mileage
export const selectRoutePoints = ({ mileage }: RootState) => mileage.routePoints.values
export const selectIsLoadingTripData = ({ mileage }: RootState) => 'tripData' in mileage.awaited

/** The line on the map is only looked at. Everything else makes up what is paid. */
const UNPAID = new Set(['directions', 'employees', 'tollCategory'])

/** What is paid for the trip isn't certain yet. */
export const selectIsMileageAwaited = ({ mileage }: RootState) =>
  Object.keys(mileage.awaited).some(kind => !UNPAID.has(kind))

const NONE: MileageHistoryEntry[] = []

/** The employee's stored trips, the newest first. */
export const selectMileageHistoryForUser = (state: RootState) =>
  state.mileageHistory.users[getEmployeeId(state) ?? 0]?.values ?? NONE
