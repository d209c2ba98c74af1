import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'
import type { Customer } from './records'

/** What the app reads of a customer. */
export const CUSTOMER_FIELDS =
  'id, name, invoicesDueIn, invoicesDueInType, invoiceEmail, invoiceSendMethod, currency(id, code), isPrivateIndividual, phoneNumber, phoneNumberMobile, singleCustomerInvoice'

const CUSTOMERS_PER_PAGE = 25

type CustomerPage = {
  page?: number
  query?: string
  fields?: string
  /** Only keeps the pages of the device's accounts apart. */
  employeeId?: number | null
}

/** The customer picker's pages. */
export const customerApi = createApi({
  reducerPath: 'customerApi',
  baseQuery: dynamicBaseQuery,
  tagTypes: ['Customers'],
  endpoints: builder => ({
    getCustomers: builder.query<ApiEnvelope<Customer>, CustomerPage>({
      query: ({ page = 0, query = '', fields = 'id, name' }) => ({
        method: 'GET',
        url: 'customer/query',
        params: {
          from: String(page * CUSTOMERS_PER_PAGE),
          count: String(CUSTOMERS_PER_PAGE),
          query,
          fields,
          sorting: 'name',
        },
      }),
      // A customer that was just created has to be found, here or at the desk.
      providesTags: ['Customers'],
      keepUnusedDataFor: 0,
    }),
  }),
})

export const { useGetCustomersQuery } = customerApi
