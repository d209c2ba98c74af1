import { ledgoraApi } from '@/api/client'
import { get, valuesOf } from '@/api/envelope'
import type { ApiEnvelope } from '@/api/types'
import type { Product, Wholesaler } from './records'

export const PRODUCTS_PER_PAGE = 20

type ProductQuery = { wholesaler?: Wholesaler; text?: string; from: number }

/** A page of the company's own products, or of a wholesaler's. */
export function readProducts({ wholesaler, text, from }: ProductQuery) {
  const page = {
    from: String(from),
    count: String(PRODUCTS_PER_PAGE),
    sorting: '-id',
    isInactive: 'false',
  }
  const request = wholesaler
    ? {
        url: 'product/external/query',
        params: {
          fields: 'id, name, elNumber, nrfNumber',
          ...page,
          organizationNumber: wholesaler.organizationNumber,
          name: text,
          query: text,
        },
      }
    : {
        url: 'product/query',
        params: {
          fields: 'id, name, number, elNumber, nrfNumber',
          ...page,
          isSupplierProduct: 'false',
          query: text,
        },
      }
  return valuesOf(ledgoraApi.get<ApiEnvelope<Product>>(request))
}

export const readWholesalers = () =>
  valuesOf(get<Wholesaler>('supplier', { isWholesaler: 'true', isInactive: 'false' }))
