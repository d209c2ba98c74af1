import axios, { AxiosError, type AxiosResponse } from 'axios'
import { persistStore, type Persistor } from 'redux-persist'
import { all, call, race } from 'typed-redux-saga'
import { setIdentityCheck } from '@/api/errorHandling'
import { whoAmI } from '@/api/identity'
import { notificationsSagas } from '@/modules/notifications/store/notificationsSagas'
import { encryptedSagas } from '@/modules/session/store/encryptedSagas'
import { externalLinkingSagas } from '@/modules/session/store/externalLinkingSagas'
import { readKeychain } from '@/modules/session/store/keychain'
import { securitySetupSagas } from '@/modules/session/store/securitySetupSagas'
import { bootstrapApp } from '@/modules/session/store/sessionActions'
import { sessionSagas } from '@/modules/session/store/sessionSagas'
import { setupSagas } from '@/modules/session/store/setupSagas'
import type { LoginAccount } from '@/modules/session/store/types'
import { NavigationService } from '@/navigation/navigationService'
import { alert } from '@/platform/alert'
import type { SignOnResult } from '@/platform/signOn'
import { storage } from '@/platform/storage'
import type { RootState } from '@/store/rootReducer'
import { createTestStore } from './testStore'

export const { mockKeyStore } =
  jest.requireMock<typeof import('@/platform/__mocks__/keyStore')>('@/platform/keyStore')

export const keyStoreEntry = () => JSON.parse(mockKeyStore.text ?? '{}')

export const account = (id: number, more: Partial<LoginAccount> = {}): LoginAccount => ({
  employee: { id, firstName: `First ${id}`, lastName: `Last ${id}` },
  company: { id: id * 10, name: `Company ${id}` },
  ...more,
})

/** An account that was signed in to before. */
export const stored = (id: number, more: Partial<LoginAccount> = {}): LoginAccount =>
  account(id, {
    employeeToken: `employee-${id}`,
    employeeExpirationDate: '2099-01-01',
    sessionToken: `session-${id}`,
    sessionExpirationDate: '2099-01-01',
    ...more,
  })

type Rule = {
  /** Part of "GET token/session/>whoAmI", say. */
  request: string
  /** Only for requests with this token. */
  token?: string
  /** No answer comes without one. */
  status?: number
  body?: unknown
  /** How often; always when not told. */
  times?: number
  until?: Promise<unknown>
}

/** The service as the session meets it: accounts, tokens, identity, and the push functions. */
export const service = {
  offered: [] as LoginAccount[],
  /** The web hooks of each session token. */
  subscriptions: [] as { id: number; event: string; targetUrl: string }[],
  rules: [] as Rule[],
  requests: [] as string[],
  count: (request: string) => service.requests.filter(sent => sent.includes(request)).length,
}

type Body = { employeeId?: number; params?: { employeeId: number; hookTokenId?: string } }

let made = 0

function answer(request: string, token: string, query: URLSearchParams, body?: Body): unknown {
  if (request.includes('>withOrviaConnectLoginAccess')) return { values: service.offered }
  if (request.includes(':createOrviaConnectMobileAppEmployeeToken'))
    return {
      value: { token: `employee-${body?.employeeId}-${++made}`, expirationDate: '2099-02-02' },
    }
  if (request.includes(':createAppToken')) {
    const [, id] = query.get('employeeToken')!.split('-')
    return { value: { token: `session-${id}-${++made}`, expirationDate: '2099-02-02' } }
  }
  const employeeId = Number(token.split('-')[1])
  if (request.includes('>whoAmI')) {
    const employee = { firstName: `First ${employeeId}`, email: `${employeeId}@demo.test` }
    const company = { name: `Company ${employeeId}`, type: 'OTHER' }
    return { value: { employeeId, companyId: employeeId * 10, language: 'no', employee, company } }
  }
  if (request.includes('rightsInfo')) return { value: { userIsAuthInvoicing: true } }
  if (request.includes('GET event/subscription')) return { values: service.subscriptions }
  if (request.includes('registerDevice'))
    return { hookTokenId: body?.params?.hookTokenId ?? `hook-${body?.params?.employeeId}` }
  return { value: { id: 1 }, values: [] }
}

axios.defaults.adapter = async config => {
  const url = new URL(config.url!)
  const path = decodeURIComponent(url.pathname).replace(/^\/(v2|functions)\//, '')
  const request = `${config.method?.toUpperCase()} ${path}`
  service.requests.push(request)
  const token = atob(String(config.headers.get('Authorization') ?? '')).slice(2)

  const rule = service.rules.find(
    one => request.includes(one.request) && (!one.token || one.token === token) && one.times !== 0,
  )
  if (rule?.times) rule.times--
  await rule?.until
  if (rule && !rule.until && rule.status === undefined)
    throw new AxiosError('Network Error', 'ERR_NETWORK', config, {})

  const status = rule?.status ?? 200
  const body = config.data ? JSON.parse(config.data) : undefined
  const data = rule?.status
    ? (rule.body ?? { status })
    : answer(request, token, url.searchParams, body)
  const response = { status, headers: {}, data, config } as AxiosResponse
  if (!config.validateStatus?.(status))
    throw new AxiosError('Refused', 'ERR_BAD_REQUEST', config, {}, response)
  return response
}

type Params = { screen?: string; params?: Params }
type Route = { name?: string; params?: Params; routes?: Route[] }

/** The names along a navigation, such as "App/HomeTab/Home". */
function describeMove({ payload }: { payload?: Route }): string {
  const route = payload?.routes?.at(-1) ?? payload
  const names = [route?.name]
  for (let params = route?.params; params?.screen; params = params.params) names.push(params.screen)
  return names.join('/')
}

export const until = async (condition: () => unknown) => {
  for (let tries = 0; !condition(); tries++) {
    if (tries > 500) throw new Error(`Never came: ${condition.toString()}`)
    await new Promise(resolve => setTimeout(resolve, 2))
  }
}

/** Long enough for everything that is under way and not held up. */
export const settle = () => new Promise(resolve => setTimeout(resolve, 40))

let running: { persistor: Persistor; stop: () => void } | undefined

/** Ends the app as the phone does: what was to be written is, and nothing happens after that. */
async function closeApp() {
  running?.stop()
  await running?.persistor.flush()
  running?.persistor.pause()
  await readKeychain().catch(() => {})
}

type Slices = Parameters<typeof createTestStore>[0]

/** Starts the app as its splash screen does. What the session keeps on the device is there again. */
export async function startApp(slices: Slices = {}) {
  let stop = () => {}
  const stopped = new Promise<void>(resolve => (stop = resolve))
  const families = [
    setupSagas,
    securitySetupSagas,
    sessionSagas,
    externalLinkingSagas,
    encryptedSagas,
    notificationsSagas,
  ]
  const store = createTestStore(slices, function* () {
    yield* race([all(families.map(family => call(family))), call(() => stopped)])
  })
  const persistor = persistStore(store as never)
  running = { persistor, stop }
  await until(() => persistor.getState().bootstrapped)

  const session = () => store.getState().session
  const moves: string[] = []
  NavigationService.setTopLevelNavigator({
    isReady: () => session().isBootstrapAppDone,
    dispatch: (action: { payload?: object }) => moves.push(describeMove(action)),
    getRootState: () => ({ routes: [] }),
    getCurrentRoute: () => ({ name: moves.at(-1)?.split('/').at(-1) }),
  } as never)

  let isSplashUp = false
  const draw = () => {
    const { isBootstrapAppDone } = session()
    if (!isBootstrapAppDone && !isSplashUp) setTimeout(() => store.dispatch(bootstrapApp()))
    isSplashUp = !isBootstrapAppDone
  }
  store.subscribe(draw)
  draw()
  await until(() => session().isBootstrapAppDone)

  return {
    ...store,
    moves,
    /** What comes back after the app was closed. */
    close: async () => {
      await closeApp()
      const { settings, permissions, notifications } = store.getState() as RootState
      return { settings, permissions, notifications }
    },
  }
}

export const signOnResult: SignOnResult = {
  accessToken: 'access',
  idToken: 'id',
  tokenType: 'bearer',
  scopes: [],
  issuedAt: 0,
}

/** A signed-in user whose app has been closed. */
export function signedIn(accounts: LoginAccount[], pincode: string | undefined = '1234') {
  const [first] = accounts
  const { sessionToken = null, employeeToken = null } = first ?? {}
  mockKeyStore.text = JSON.stringify({
    pincode,
    session: { sessionToken, employeeToken, myAccounts: accounts },
  })
  return {
    session: {
      isLoggedIn: true,
      employeeId: first?.employee.id,
      companyId: first?.company.id,
      firstName: first?.employee.firstName,
      email: `${first?.employee.id}@demo.test`,
    },
    settings: { isPinCodeEnabled: true },
    permissions: { hasCameraAccess: true },
  }
}

beforeEach(async () => {
  await closeApp()
  await storage.removeItem('persist:session')
  setIdentityCheck(whoAmI)
  mockKeyStore.text = null
  mockKeyStore.isSilent = false
  Object.assign(service, { offered: [], subscriptions: [], rules: [], requests: [] })
  // Whoever is told something presses the first button.
  jest
    .mocked(alert)
    .mockReset()
    .mockImplementation((_title, _message, buttons) => {
      void buttons?.[0]?.onPress?.()
    })
})
