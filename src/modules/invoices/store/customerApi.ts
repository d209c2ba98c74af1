import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

/** The customer picker's pages. */
export const customerApi = createApi({
  reducerPath: 'customerApi',
  baseQuery: dynamicBaseQuery,
  endpoints: () => ({}),
})
