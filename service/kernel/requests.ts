/** A request as it was received, for tests that look at what an app has sent. */
export interface ReceivedRequest {
  n: number
  time: string
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, unknown>
  body?: unknown
  /** 0 until there is an answer, and when the connection was closed without one. */
  status: number
}

let received: ReceivedRequest[] = []
let last = 0

export function keepRequest(request: Omit<ReceivedRequest, 'n' | 'status'>) {
  const kept = { n: ++last, ...request, status: 0 }
  received.push(kept)
  return kept
}

export const requestsSince = (n: number) => received.filter(request => request.n > n)

export const forgetRequests = () => {
  received = []
}
