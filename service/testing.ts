import { after, test as nodeTest } from 'node:test'
import { startService } from './main.ts'

/** The runner waits for its tests by itself. */
export const test = (name: string, run: () => Promise<void>) => void nodeTest(name, run)

/** An answer as tests look at it: JSON read, with `value` and `values` at hand. */
export interface Reply {
  status: number
  headers: Headers
  text: string
  // Tests reach into whatever the service answers.
  // oxlint-disable-next-line typescript/no-explicit-any
  body: any
  // oxlint-disable-next-line typescript/no-explicit-any
  value: any
  // oxlint-disable-next-line typescript/no-explicit-any
  values: any[]
}

function read(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** One request; a form goes out as multipart, all else as JSON. */
export async function ask(
  method: string,
  address: string,
  body?: unknown,
  headers: Record<string, string> = {},
): Promise<Reply> {
  const isForm = body instanceof FormData || body instanceof URLSearchParams
  const answer = await fetch(address, {
    method,
    redirect: 'manual',
    headers: {
      ...(body !== undefined && !isForm && { 'content-type': 'application/json' }),
      ...headers,
    },
    ...(body !== undefined && { body: isForm ? body : JSON.stringify(body) }),
  })
  const text = await answer.text()
  const json = read(text)
  const { value, values } = json ?? {}
  return { status: answer.status, headers: answer.headers, text, body: json, value, values }
}

export const authorization = (token: string) => ({
  authorization: Buffer.from(`0:${token}`).toString('base64'),
})

/** A service for one test file, its control interface and its employees. It ends with the tests. */
export async function openService() {
  const { origin, close } = await startService()
  after(close)
  const control = (method: string, path: string, body?: unknown) =>
    ask(method, `${origin}/control/${path}`, body)
  return {
    origin,
    control,
    reset: (now?: string) => control('POST', 'reset', { now }),
    /** Speaks for an employee: `ola.get('timesheet/entry?…')`, or `ola.post('/functions/getScore', {})`. */
    as: async (employeeId: number) => {
      const { body } = await control('POST', 'token', { employeeId })
      const headers = authorization(body.token)
      const send = (method: string) => (path: string, data?: unknown) =>
        ask(
          method,
          path.startsWith('/') ? `${origin}${path}` : `${origin}/v2/${path}`,
          data,
          headers,
        )
      return { get: send('GET'), post: send('POST'), put: send('PUT'), del: send('DELETE') }
    },
  }
}
