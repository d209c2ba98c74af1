import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'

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
  endpoints: () => ({}),
})

export const vacationApiUtil = vacationApi.util
