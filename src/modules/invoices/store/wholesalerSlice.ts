import { createSlice, type PayloadAction } from '@reduxjs/toolkit'

export type Wholesaler = { id: number; name: string; organizationNumber: string }

export type WholesalerState = { wholesalers: Wholesaler[] }

export const INITIAL_STATE: WholesalerState = { wholesalers: [] }

export const wholeSalerReducer = createSlice({
  name: 'wholeSaler',
  initialState: INITIAL_STATE,
  reducers: {},
  extraReducers: builder =>
    builder.addCase(
      'WHOLESALER:SET_WHOLESALER_LIST',
      (
        state,
        { payload }: PayloadAction<Wholesaler[] | undefined, 'WHOLESALER:SET_WHOLESALER_LIST'>,
      ) => {
        if (payload) state.wholesalers = payload
      },
    ),
})
