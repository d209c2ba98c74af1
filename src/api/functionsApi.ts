/*
 * Calls the cloud functions over axios and gives back the answer's body. `callFunction` opens a
 * request in the present round, sends it and closes it again, and `operations` makes one operation
 * per method out of it. A call doesn't turn its round into a save, whatever its method, but it
 * counts as a step if the round is one already.
 */
import axios from 'axios'
import { config } from '@/config'
import { LONGEST_WAIT } from '@/platform/longestWait'
import { urgently } from '@/platform/urgent'
import { getState } from '@/store/handle'
import { authorizationHeader, createAuth } from './authorization'
import { missReading } from './contact'
import { isNoResponseError } from './failures'
import { operations, type Method } from './operations'
import { withQuery } from './prepareRequest'
import { beginRequest } from './rounds'
import type { ApiHeaders, ApiRequest } from './types'

type FunctionRequest = Pick<ApiRequest, 'data' | 'params' | 'sessionToken'> & {
  /** The function's name. */
  url: string
}

async function callFunction<Body>(
  method: Method,
  { url, data, params, sessionToken }: FunctionRequest,
  headers: ApiHeaders = {},
): Promise<Body> {
  const { goOn, end } = beginRequest(false)
  try {
    const sent = axios.request<Body>({
      method,
      url: withQuery(`${config.FUNCTIONS_URL}/${url}`, params),
      headers: {
        ...authorizationHeader(createAuth(sessionToken)),
        Accept: 'application/json',
        'Content-Type': 'application/json',
        'X-Provider': new URL(getState().session.serverUrl).host,
        ...headers,
      },
      data: JSON.stringify(data),
      // The body is text already, so this hands it on in place of axios's own conversion.
      transformRequest: body => body,
      timeout: LONGEST_WAIT,
    })
    // `goOn` runs before the caller gets the answer, so a request that the caller sends next joins
    // the same round.
    return (await urgently(sent).finally(goOn)).data
  } catch (failure) {
    if (isNoResponseError(failure)) missReading()
    throw failure
  } finally {
    // Needed after a failure too: a step that stayed counted would keep `savesEnded` waiting.
    end()
  }
}

/**
 * The client of the cloud functions. It throws every failure as it is: nothing is told to the user,
 * and the caller decides what it means.
 */
export const functionsApi = operations<FunctionRequest>(callFunction)
