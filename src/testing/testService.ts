import { fork, type ChildProcess } from 'node:child_process'
import { once } from 'node:events'
import { request } from 'node:http'
import axios, { AxiosError, type AxiosAdapter } from 'axios'
import { all, call } from 'typed-redux-saga'
import { config } from '@/config'
import { alert } from '@/platform/alert'
import { createTestStore } from './testStore'

export { alert }

// Each test asks a real service, many times over, and may share its machine with others.
jest.setTimeout(60_000)

/** Wednesday noon, in a week for which nothing is logged yet. */
const NOW = '2025-03-12T12:00:00'
export const TODAY = '2025-03-12'
export const EMPLOYEE = 101

/** Only the date is pretended. */
const REAL_CLOCKS = [
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'requestAnimationFrame',
  'cancelAnimationFrame',
  'requestIdleCallback',
  'cancelIdleCallback',
  'setImmediate',
  'clearImmediate',
  'setInterval',
  'clearInterval',
  'setTimeout',
  'clearTimeout',
] as const

type Rule = {
  method?: string
  path: string
  query?: Record<string, string>
  status?: number
  body?: unknown
  delay?: number
  drop?: boolean
  loseAnswer?: boolean
  /** 0: until the next reset. */
  times?: number
}

/** The first request is carried out, but its answer gets lost; the others meet the rule. */
export type Fault = Omit<Rule, 'path'> & { isUnheard?: boolean }

/** Everything that can go wrong with a request. */
export const FAULTS: Fault[] = [
  { status: 500 },
  { drop: true, times: 0 },
  { isUnheard: true },
  { isUnheard: true, drop: true, times: 0 },
]

/** The toolkit's own ways to the network don't work in a test. */
const overHttp: AxiosAdapter = config =>
  new Promise((resolve, reject) => {
    const method = config.method?.toUpperCase()
    const headers = config.headers.toJSON() as Record<string, string>
    const sent = request(config.url!, { method, headers, agent: false }, answer => {
      let data = ''
      answer.on('data', part => (data += part))
      answer.on('end', () => {
        const status = answer.statusCode ?? 0
        const response = {
          status,
          statusText: '',
          headers: {},
          config,
          data: data && JSON.parse(data),
        }
        if (config.validateStatus?.(status)) resolve(response)
        else reject(new AxiosError('Refused', 'ERR_BAD_REQUEST', config, sent, response))
      })
    })
    sent.on('error', () => reject(new AxiosError('Network Error', 'ERR_NETWORK', config, sent)))
    sent.end(config.data)
  })

let origin = ''
let running: ChildProcess

const ask = async (method: string, path: string, data?: unknown, token?: string) => {
  const headers = token ? { Authorization: btoa(`0:${token}`) } : {}
  const answer = await axios.request({ method, url: `${origin}/${path}`, data, headers })
  return answer.data
}

/** The local service's side door. */
export const service = {
  reset: () => ask('POST', 'control/reset', { now: NOW }),
  rule: (rule: Rule) => ask('POST', 'control/rules', rule),
  endRules: () => ask('DELETE', 'control/rules'),
  /** After so many requests to these paths one meets a fault. */
  fault: async (path: string, requests: number, { isUnheard, ...rule }: Fault) => {
    if (requests) await service.rule({ path, times: requests })
    if (isUnheard) await service.rule({ path, loseAnswer: true })
    await service.rule({ path, ...rule })
  },
  /** The requests since the last call, such as "POST timesheet/entry". */
  requests: async (): Promise<string[]> => {
    const requests: { method: string; path: string }[] = await ask('GET', 'control/requests')
    await ask('DELETE', 'control/requests')
    return requests.map(({ method, path }) => `${method} ${path}`)
  },
  add: (table: string, record: object): Promise<{ id: number }> =>
    ask('POST', `control/records/${table}`, { employee: EMPLOYEE, ...record }),
  remove: (table: string, id: number) => ask('DELETE', `control/records/${table}/${id}`),
}

/** What the user was told. */
export const alerts: string[] = []

beforeAll(async () => {
  running = fork('service/main.ts', {
    execArgv: [],
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  ;[origin] = await once(running, 'message')
  axios.defaults.adapter = overHttp
  config.FUNCTIONS_URL = `${origin}/functions`
})

afterAll(async () => {
  running.kill()
  await once(running, 'close')
})

beforeEach(async () => {
  await service.reset()
  jest.useFakeTimers({ now: new Date(NOW), doNotFake: [...REAL_CLOCKS] })
  alerts.length = 0
  // Whoever is told something presses the first button.
  jest.mocked(alert).mockImplementation((_title, message = '', buttons) => {
    alerts.push(message)
    void buttons?.[0]?.onPress?.()
  })
})

/** The app of a signed-in employee, with its real reducers and these families of sagas. */
export async function openFeature(families: (() => Generator)[]) {
  const { token } = await ask('POST', 'control/token', { employeeId: EMPLOYEE })
  const store = createTestStore(
    {
      session: { employeeId: EMPLOYEE, companyId: 5094, serverUrl: origin, isLoggedIn: true },
      encrypted: { sessionToken: token },
    },
    function* () {
      yield* all(families.map(family => call(family)))
    },
  )
  return { ...store, read: (path: string) => ask('GET', `v2/${path}`, undefined, token) }
}
