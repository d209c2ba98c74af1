import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

export const bankApi = createApi({
  reducerPath: 'bankApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['BankAgreements'],
  endpoints: () => ({}),
})

export const bankApiUtil = bankApi.util
