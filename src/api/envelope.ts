import { ledgoraApi } from './client'
import { HttpStatus } from './httpStatus'
import { readPatiently } from './lateReads'
import type { ApiEnvelope, QueryParams } from './types'

/** Reads a record or a list of the service. */
export const get = <Item>(url: string, params?: QueryParams, id?: number | string) =>
  readPatiently([url, id, params], signal =>
    ledgoraApi.get<ApiEnvelope<Item>>({ url, id, params, signal }),
  )

/** Reads a list to choose from. It is empty for whoever may not read it. */
export const getIfAllowed = <Item>(url: string, params: QueryParams) =>
  valuesOf(
    readPatiently([url, params], signal =>
      ledgoraApi.get<ApiEnvelope<Item>>({
        url,
        params,
        successStatus: HttpStatus.FORBIDDEN,
        signal,
      }),
    ),
  )

/** The record of an answer. */
export const valueOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) =>
  (await answer).value as Item

/** The list of an answer. */
export const valuesOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) =>
  (await answer).values ?? []
