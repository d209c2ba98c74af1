import { createSlice } from '@reduxjs/toolkit'
import { persisted } from '@/store/persisted'
import type { MileageState } from './mileageSlice'

/** A trip as the editor held it when it was stored. */
export type MileageHistoryEntry = MileageState & { id: number; isFavourite: boolean }

export type MileageHistoryState = { users: Record<number, { values: MileageHistoryEntry[] }> }

const initialState: MileageHistoryState = { users: {} }

const { reducer } = createSlice({ name: 'mileage_favourites', initialState, reducers: {} })

/** Outlives logout and account switches: each employee keeps a list of their own. */
export const mileageHistoryReducer = persisted({ key: 'mileage_history' }, reducer)
