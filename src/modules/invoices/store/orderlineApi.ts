import { createApi } from '@reduxjs/toolkit/query/react'
import { dynamicBaseQuery } from '@/api/dynamicBaseQuery'
import type { ApiEnvelope } from '@/api/types'
import type { OrderLineTemplate } from './records'

type TemplateWish = {
  isProject?: boolean
  /** Both as texts. */
  projectOrOrderId: string
  productId: string
}

const FIELDS =
  'amountExcludingVatCurrency, amountIncludingVatCurrency, count, currency, discount, markup, product(*), unitCostCurrency, unitPriceExcludingVatCurrency'

/** The service's proposals for new order lines. */
export const orderlineApi = createApi({
  reducerPath: 'orderlineApi',
  baseQuery: dynamicBaseQuery,
  endpoints: builder => ({
    getOrderlineTemplate: builder.query<ApiEnvelope<OrderLineTemplate>, TemplateWish>({
      query: ({ isProject = false, projectOrOrderId, productId }) => ({
        method: 'GET',
        url: `${isProject ? 'project' : 'order'}/orderline/orderLineTemplate`,
        params: isProject
          ? {
              productId,
              projectId: projectOrOrderId,
              fields: `${FIELDS}, vatType(*), date, isChargeable`,
            }
          : {
              productId,
              orderId: projectOrOrderId,
              fields: `${FIELDS}, unitPriceIncludingVatCurrency, vatType(*)`,
            },
      }),
      // A proposal is made anew for each line: prices change.
      keepUnusedDataFor: 0,
    }),
  }),
})

export const { useGetOrderlineTemplateQuery, useLazyGetOrderlineTemplateQuery } = orderlineApi
