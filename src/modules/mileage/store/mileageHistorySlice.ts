import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { persisted } from '@/store/persisted'
import type { MileageState } from './mileageSlice'
import { getIsRoutePointsListEqual } from './routePoints'

/** A trip as the editor held it when it was stored. */
export type MileageHistoryEntry = MileageState & {
  /** The moment of storing, in milliseconds. */
  id: number
  isFavourite: boolean
}

type MileageHistoryState = { users: Record<number, { values: MileageHistoryEntry[] }> }

type OfEmployee<Payload> = PayloadAction<{ employeeId: number } & Payload>

const initialState: MileageHistoryState = { users: {} }

/** So many trips are kept beside the favourites. */
const LONGEST_HISTORY = 10

const isSameTrip = (one: MileageHistoryEntry, other: MileageHistoryEntry) =>
  one.distance === other.distance &&
  one.vehicleType === other.vehicleType &&
  getIsRoutePointsListEqual(one.routePoints.values, other.routePoints.values)

function withoutOldest(trips: MileageHistoryEntry[]) {
  const others = trips.filter(({ isFavourite }) => !isFavourite)
  const dropped = new Set(others.slice(LONGEST_HISTORY))
  return trips.filter(trip => !dropped.has(trip))
}

const { reducer, actions: MileageHistoryActions } = createSlice({
  name: 'mileage_favourites',
  initialState,
  reducers: {
    addMileage: (
      { users },
      { payload: { employeeId, mileage } }: OfEmployee<{ mileage: MileageHistoryEntry }>,
    ) => {
      const stored = users[employeeId]?.values ?? []
      if (stored.some(other => isSameTrip(other, mileage))) return
      users[employeeId] = { values: withoutOldest([mileage, ...stored]) }
    },
    removeItem: ({ users }, { payload }: OfEmployee<{ mileageId: number }>) => {
      const user = users[payload.employeeId]
      if (user) user.values = user.values.filter(({ id }) => id !== payload.mileageId)
    },
    toggleIsFavourite: ({ users }, { payload }: OfEmployee<{ mileageId: number }>) => {
      const trip = users[payload.employeeId]?.values.find(({ id }) => id === payload.mileageId)
      if (trip) trip.isFavourite = !trip.isFavourite
    },
  },
})

export { MileageHistoryActions }

/** Outlives logout and account switches: each employee keeps a list of their own. */
export const mileageHistoryReducer = persisted({ key: 'mileage_history' }, reducer)
