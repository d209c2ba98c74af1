import { createAction, createSlice } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import type { Wholesaler } from './records'

type WholesalerState = { wholesalers: Wholesaler[] }

export const INITIAL_STATE: WholesalerState = { wholesalers: [] }

export const INITIALIZE_WHOLESALER_MODULE = 'WHOLESALER:INITIALIZE_WHOLERSALER_MODULE'
export const SET_WHOLESALER_LIST = 'WHOLESALER:SET_WHOLESALER_LIST'

export const initializeWholesalerModule = createAction(INITIALIZE_WHOLESALER_MODULE)

export const WholesalerActions = {
  /** Without a list, which could not be read, the held one stays. */
  setWholesalerList: createAction<Wholesaler[] | undefined>(SET_WHOLESALER_LIST),
}

export const wholeSalerReducer = createSlice({
  name: 'wholeSaler',
  initialState: INITIAL_STATE,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(WholesalerActions.setWholesalerList, (state, { payload }) => {
        if (payload) state.wholesalers = payload
      })
      .addMatcher(isCompanyReset, () => INITIAL_STATE),
})
