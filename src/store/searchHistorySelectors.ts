import { createSelector } from '@reduxjs/toolkit'
import type { RootState } from './rootReducer'

// Lists that stay the same ones, so that a screen without history isn't drawn again for nothing.
const NONE: never[] = []

export const getUsers = (state: RootState) => state.searchHistory.users

/** Undefined when nobody is signed in or the employee has no record. */
export const historyForCurrentEmployeeSelector = createSelector(
  [(state: RootState) => state.session.employeeId, getUsers],
  (employeeId, users) => (employeeId === null ? undefined : users?.[employeeId]),
)

export const getProductsHistory = (wholesalerId: number) => (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.products?.[wholesalerId] ?? NONE

export const selectCurrencyHistory = (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.currencies ?? NONE

export const getDiemZonesHistory = (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.diemZones ?? NONE

export const selectProjectListFilterHistory = (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.projectListFilter ?? ''
