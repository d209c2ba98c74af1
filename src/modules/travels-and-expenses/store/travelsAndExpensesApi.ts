import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

/** The signed-in employee's reports. */
export const travelsAndExpensesApi = createApi({
  reducerPath: 'travelsAndExpensesApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['TravelsAndExpenses'],
  endpoints: () => ({}),
})

export const travelsAndExpensesUtil = travelsAndExpensesApi.util
