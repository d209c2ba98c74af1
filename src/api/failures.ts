import axios, { type AxiosError, type AxiosResponse } from 'axios'
import { HttpStatus } from './httpStatus'
import type { ApiAnswer, ApiErrorBody } from './types'

type AnsweredFailure = AxiosError & { response: AxiosResponse<ApiErrorBody> }

/** The exchange failed with an answer. */
export const isResponseError = (failure: unknown): failure is AnsweredFailure =>
  axios.isAxiosError(failure) && failure.response !== undefined

/** The request went out and no answer came. */
export const isNoResponseError = (failure: unknown): failure is AxiosError =>
  axios.isAxiosError(failure) && failure.response === undefined && failure.request !== undefined

/** The service's own answer to a failed request, as the API client throws it. */
export const isErrorResponse = (failure: unknown): failure is ApiAnswer<ApiErrorBody> =>
  typeof failure === 'object' && failure !== null && 'data' in failure && 'status' in failure

/** The answer to a failed request, as the HTTP layer has it or as the client throws it. */
const answerOf = (failure: unknown) =>
  isResponseError(failure) ? failure.response : isErrorResponse(failure) ? failure : undefined

/** The service has locked the company, as for maintenance. */
export function isSuspension(failure: unknown): boolean {
  const answer = answerOf(failure)
  return answer?.status === 503 && answer.data?.code === 1004
}

const GATEWAY_STATUSES = [502, 504]

/** A gateway has answered in the service's place. */
export const isGatewayFailure = (failure: unknown) =>
  GATEWAY_STATUSES.includes(answerOf(failure)?.status ?? 0)

/** The service itself hasn't said how the request ended: it may have been carried out all the same. */
export const isUnanswered = (failure: unknown) =>
  isNoResponseError(failure) || isGatewayFailure(failure)

/** What was to be read, changed or deleted doesn't exist any more. */
export const isGone = (failure: unknown) =>
  isErrorResponse(failure) && failure.status === HttpStatus.NOT_FOUND

/** A failure of the cloud functions that carries an answer. */
export const isFunctionsResponseError = (
  failure: unknown,
): failure is AxiosError & { response: AxiosResponse<{ code?: string }> } =>
  isResponseError(failure) && Boolean(failure.response.status)
