import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'
import dayjs from '@/utils/dayjs'

type Employment = {
  id: number
  endDate?: string | null
  latestSalary?: { remunerationType?: string } | null
}

/** An employment that ends today has ended: its end date counts from the start of that day. */
const isCurrent = ({ endDate }: Employment) => !endDate || dayjs(endDate).isAfter(dayjs())

export const employeeApi = createApi({
  reducerPath: 'employeeApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['RemunerationType'],
  endpoints: build => ({
    getRemunerationType: build.query<string | null, Record<string, never>>({
      query: () => ({
        url: 'employee/employment',
        method: 'GET',
        params: { fields: 'id,endDate,latestSalary(remunerationType)' },
      }),
      transformResponse: ({ values }: ApiEnvelope<Employment>) =>
        values?.find(isCurrent)?.latestSalary?.remunerationType ?? null,
      providesTags: ['RemunerationType'],
    }),
  }),
})

export const { useGetRemunerationTypeQuery, util: employeeApiUtil } = employeeApi
