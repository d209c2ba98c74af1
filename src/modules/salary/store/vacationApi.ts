import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'

export const vacationApi = createApi({
  reducerPath: 'vacationApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: [
    'Allocated',
    'ActualVacationDays',
    'VacationActivityId',
    'WorkingHours',
    'CompanyHolidays',
  ],
  endpoints: build => ({
    /** The company's holidays of a year such as "2025", as "YYYY-MM-DD". */
    getCompanyHolidays: build.query<string[], string>({
      query: years => ({ url: 'timesheet/companyHoliday', method: 'GET', params: { years } }),
      transformResponse: ({ values = [] }: ApiEnvelope<{ date: string }>) =>
        values.map(({ date }) => date),
      providesTags: ['CompanyHolidays'],
    }),
  }),
})

export const { useGetCompanyHolidaysQuery } = vacationApi
export const vacationApiUtil = vacationApi.util
