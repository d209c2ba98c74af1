import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

/** The service's proposals for new order lines. */
export const orderlineApi = createApi({
  reducerPath: 'orderlineApi',
  baseQuery: dynamicBaseQuery,
  endpoints: () => ({}),
})
