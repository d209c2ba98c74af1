import type { ApiEnvelope } from './types'

/** The record of an answer. */
export const valueOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) =>
  (await answer).value as Item

/** The list of an answer. */
export const valuesOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) =>
  (await answer).values ?? []
