import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'
import type { TravelExpense } from './records'
import { type ReportListQuery, travelExpenseList } from './requests'

/** The signed-in employee's reports, one list for each state. */
export const travelsAndExpensesApi = createApi({
  reducerPath: 'travelsAndExpensesApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['TravelsAndExpenses'],
  endpoints: build => ({
    getTravelsAndExpenses: build.query<TravelExpense[], ReportListQuery>({
      query: wanted => ({ method: 'GET', ...travelExpenseList(wanted) }),
      transformResponse: ({ values }: ApiEnvelope<TravelExpense>) => values ?? [],
      providesTags: ['TravelsAndExpenses'],
    }),
  }),
})

export const { useGetTravelsAndExpensesQuery, util: travelsAndExpensesUtil } = travelsAndExpensesApi
