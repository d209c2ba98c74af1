import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

export const perDiemApi = createApi({
  reducerPath: 'perDiemApi',
  baseQuery: dynamicBaseQuery,
  endpoints: () => ({}),
})
