import type { ApiHeaders } from './types'

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

type Send<Request> = <Body>(method: Method, request: Request, headers?: ApiHeaders) => Promise<Body>

/** The four operations of a client. Each gives the answer's body. */
export function operations<Request>(send: Send<Request>) {
  const operation =
    (method: Method) =>
    <Body>(request: Request, headers?: ApiHeaders) =>
      send<Body>(method, request, headers)
  return {
    get: operation('GET'),
    post: operation('POST'),
    put: operation('PUT'),
    delete: operation('DELETE'),
  }
}
