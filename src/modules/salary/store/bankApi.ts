import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'

/** Dates come as "DD-MM-YYYY HH:mm:ss" or as "YYYY-MM-DD". */
export type BankBalance = {
  bookedAmount?: number
  bookedDate?: string
  availableAmount?: number
  availableDate?: string
}

/** A bank account that is connected to the service. */
export type BankAgreement = {
  id?: number
  description?: string
  currency?: { code?: string }
  balance?: BankBalance
}

export const bankApi = createApi({
  reducerPath: 'bankApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['BankAgreements'],
  endpoints: build => ({
    getBankAgreements: build.query<BankAgreement[], void>({
      query: () => ({
        url: 'bank/agreements',
        method: 'GET',
        params: {
          isActive: 'true',
          includeLinkableAgreements: 'false',
          fields:
            'id,description,currency(code),balance(bookedAmount,bookedDate,availableDate,availableAmount)',
        },
      }),
      transformResponse: ({ values = [] }: ApiEnvelope<BankAgreement>) => values,
      providesTags: ['BankAgreements'],
    }),
  }),
})

export const { useGetBankAgreementsQuery } = bankApi
export const bankApiUtil = bankApi.util
