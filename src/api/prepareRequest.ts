import { getState } from '@/store/handle'
import { createAuth, type ApiCredentials } from './authorization'
import type { ApiRequest, QueryParams } from './types'

/** An id as one segment of a path, whatever characters it holds. */
function segmentOf(id: number | string): string {
  const segment = encodeURIComponent(id)
  // These two would climb the path, encoded or not.
  if (segment === '.' || segment === '..') throw new Error(`"${id}" is no id`)
  return segment
}

/** The address of a request and the credentials to send with it. */
export function prepareRequest({
  url = '',
  id,
  sessionToken,
}: Pick<ApiRequest, 'url' | 'id' | 'sessionToken'>): [string, ApiCredentials | undefined] {
  const path = id === undefined || id === null ? url : `${url}/${segmentOf(id)}`
  const address = new URL(`${getState().session.serverUrl}/v2/${path}`)
  return [address.href, createAuth(sessionToken)]
}

/** The query's text; keys without a value are left out. */
export const paramsSerializer = (params: QueryParams = {}): string =>
  Object.entries(params)
    .flatMap(([key, value]) => {
      if (value === undefined || value === null) return []
      const text = key === 'fields' ? String(value).replace(/\s/g, '') : String(value)
      return `${key}=${encodeURIComponent(text)}`
    })
    .join('&')

export function withQuery(address: string, params?: QueryParams): string {
  const query = paramsSerializer(params)
  if (!query) return address
  return `${address}${address.includes('?') ? '&' : '?'}${query}`
}
