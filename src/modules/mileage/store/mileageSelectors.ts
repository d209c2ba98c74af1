import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import type { MileageHistoryEntry } from './mileageHistorySlice'

export const selectMileageState = ({ mileage }: RootState) => mileage
export const selectRoutePoints = ({ mileage }: RootState) => mileage.routePoints.values
export const selectIsLoadingTripData = ({ mileage }: RootState) => 'tripData' in mileage.awaited
export const selectIsLoadingEmployeeList = ({ mileage }: RootState) =>
  'employees' in mileage.awaited

export const selectIsSavingMileage = ({ mileage }: RootState) => 'save' in mileage.awaited

/** What doesn't tell what the trip gives. */
const OTHERS = new Set(['directions', 'employees', 'tollCategory', 'save'])

/** What the trip gives isn't known yet: one of its places, its length, its toll or its rates. */
export const selectIsMileageAwaited = ({ mileage }: RootState) =>
  Object.keys(mileage.awaited).some(kind => !OTHERS.has(kind))

const NONE: MileageHistoryEntry[] = []

/** The employee's stored trips, the newest first. */
export const selectMileageHistoryForUser = (state: RootState) =>
  state.mileageHistory.users[getEmployeeId(state) ?? 0]?.values ?? NONE
