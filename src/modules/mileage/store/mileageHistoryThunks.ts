import type { Action } from '@reduxjs/toolkit'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { MileageHistoryActions, type MileageHistoryEntry } from './mileageHistorySlice'
import type { MileageState } from './mileageSlice'

/**
 * A trip as it is stored. Everybody's names would outlive the logout, and the lines on the map are looked up
 * anew: some long ones make a record that Android can't read any more.
 */
export const historyEntryOf = (trip: MileageState, isFavourite: boolean): MileageHistoryEntry => ({
  ...trip,
  passengers: { ...trip.passengers, employeeList: [] },
  direction: [],
  awaited: {},
  wizard: undefined,
  below: undefined,
  id: Date.now(),
  isFavourite,
})

const { addMileage, removeItem, toggleIsFavourite } = MileageHistoryActions

/** Changes the list of whoever is signed in. */
const forEmployee = <Argument>(
  type: string,
  change: (employeeId: number, argument: Argument) => Action,
) =>
  createAppAsyncThunk(type, async (argument: Argument, { dispatch, getState }) => {
    const employeeId = getEmployeeId(getState())
    if (employeeId !== null) dispatch(change(employeeId, argument))
  })

export const MileageHistoryThunks = {
  addMileage: forEmployee('ADD_MILEAGE_TO_FAVOURITES', (employeeId, mileage: MileageHistoryEntry) =>
    addMileage({ employeeId, mileage }),
  ),
  removeItem: forEmployee('REMOVE_MILEAGE_FROM_HISTORY', (employeeId, mileageId: number) =>
    removeItem({ employeeId, mileageId }),
  ),
  toggleIsFavourite: forEmployee('ADD_MILEAGE_TO_FAVOURITES', (employeeId, mileageId: number) =>
    toggleIsFavourite({ employeeId, mileageId }),
  ),
}
