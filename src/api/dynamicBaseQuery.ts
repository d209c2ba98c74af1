import type { BaseQueryFn } from '@reduxjs/toolkit/query'
import { ledgoraApi } from './client'
import type { ApiRequest } from './types'

type QueryArgs = Pick<ApiRequest, 'url' | 'id' | 'data' | 'params'> & { method: string }
type QueryError = { error: string; status: number; data: null }

/** Sends cached queries through the API client, which tells their failures as always. */
export const dynamicBaseQuery: BaseQueryFn<QueryArgs, unknown, QueryError> = async ({
  method,
  url,
  id,
  data,
  params,
}) => {
  switch (method) {
    case 'GET':
      return { data: await ledgoraApi.get({ url, params }) }
    case 'DELETE':
      return { data: await ledgoraApi.delete({ url, id }) }
    case 'POST':
      return { data: await ledgoraApi.post({ url, id, data, params }) }
    case 'PUT':
      return { data: await ledgoraApi.put({ url, id, data, params }) }
    default:
      return { error: { error: 'Method not supported', status: 400, data: null } }
  }
}
