import { AppState, type AppStateStatus } from 'react-native'
import { authorize, endSession } from './signOn'

jest.unmock('./signOn')

let mockAnswer: (request?: object) => object | Promise<object>
let mockPages: object = {
  authorizationEndpoint: 'https://connect.no/authorize',
  tokenEndpoint: 'https://connect.no/token',
  endSessionEndpoint: 'https://connect.no/end',
}
const mockSilence = new Promise<never>(() => {})

jest.mock('expo-auth-session', () => {
  class TokenError extends Error {
    code = 'invalid_grant'
  }
  return {
    TokenError,
    fetchDiscoveryAsync: (issuer: string) =>
      issuer.includes('silent') ? mockSilence : Promise.resolve(mockPages),
    AuthRequest: class {
      codeVerifier = 'verifier'
      promptAsync = () => mockAnswer(this)
    },
    exchangeCodeAsync: async ({ code }: { code: string }) => {
      if (code === 'old') throw new TokenError()
      if (code === 'lost') throw new TypeError('Network failed')
      if (code === 'unanswered') await mockSilence
      return { accessToken: 'a', idToken: 'i', tokenType: 'Bearer', issuedAt: 1 }
    },
  }
})
jest.mock('expo-crypto', () => ({ randomUUID: () => 'state' }))
const mockDismiss = jest.fn()
jest.mock('expo-web-browser', () => ({
  openAuthSessionAsync: () => mockAnswer(),
  dismissAuthSession: () => mockDismiss() as unknown,
}))

const config = {
  issuer: 'https://connect.no',
  clientId: 'app',
  redirectUrl: 'x',
  scopes: ['openid'],
}

test.each([
  ['cancelled on the page', { type: 'error', params: { error: 'access_denied' } }, 'cancelled'],
  ['closed', { type: 'dismiss' }, 'closed'],
  ['closed on an iPhone', { type: 'cancel' }, 'closed'],
  ['refused', { type: 'error', params: { error: 'login_required' } }, 'refused'],
  ['refused at the exchange', { type: 'success', params: { code: 'old' } }, 'refused'],
  ['lost network', { type: 'success', params: { code: 'lost' } }, undefined],
])('sign-on %s', async (_case, answer, code) => {
  mockAnswer = () => answer
  const failure = await authorize(config).catch((error: unknown) => error)
  expect(failure).toBeInstanceOf(Error)
  expect((failure as { code?: string }).code).toBe(code)
})

test.each([
  ['its addresses', 'https://silent.no', ''],
  ['the tokens', config.issuer, 'unanswered'],
])('a service that is silent when asked for %s ends the sign-on', async (_, issuer, code) => {
  jest.useFakeTimers()
  mockAnswer = () => ({ type: 'success', params: { code } })
  const ended = jest.fn()
  authorize({ ...config, issuer }).catch(ended)
  await jest.advanceTimersByTimeAsync(60_000)
  jest.useRealTimers()
  expect(ended).toHaveBeenCalledTimes(1)
})

test('signs on once the service names its pages, whatever it has answered before', async () => {
  mockAnswer = () => ({ type: 'success', params: { code: 'good' } })
  const pages = mockPages
  mockPages = {}
  const issuer = 'https://failing.no'
  await expect(authorize({ ...config, issuer })).rejects.toThrow('names no pages')
  mockPages = pages
  expect(await authorize({ ...config, issuer })).toMatchObject({ accessToken: 'a' })
  expect(await authorize(config)).toMatchObject({ accessToken: 'a', idToken: 'i' })
})

test('Android shows a page that was left at the next press, whose answer counts then', async () => {
  const requests: unknown[] = []
  const press = (wish: object, answer: object) => {
    mockAnswer = request => {
      requests.push(request)
      return answer
    }
    return authorize({ ...config, ...wish }).catch(() => undefined)
  }
  const password = { additionalParameters: { prompt: 'login' } }
  await press({}, { type: 'dismiss' })
  await press({}, { type: 'success', params: { code: 'good' } })
  await press({}, { type: 'dismiss' })
  // A page that may let in whom the browser knows doesn't answer for the password.
  await press(password, { type: 'dismiss' })
  const [left, finished, next, asked] = requests
  expect(finished).toBe(left)
  expect(next).not.toBe(left)
  expect(asked).not.toBe(next)
})

const LEFT = ['inactive', 'background', 'active'] as const

test.each<[string, states: readonly AppStateStatus[], seconds: number, isClosed: boolean]>([
  ['question that goes with the lock of the phone ends the sign-on', LEFT, 1, true],
  ['page that is left for a code stays open', ['inactive', 'active', ...LEFT], 1, false],
  ['page that opened without a question stays open, too', LEFT, 10, false],
])("an iPhone's %s", async (_, states, seconds, isClosed) => {
  const listeners = new Set<(state: AppStateStatus) => void>()
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.add(listener as () => void)
    return { remove: () => listeners.delete(listener as () => void) }
  })
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0)
  mockAnswer = () =>
    new Promise(resolve => {
      mockDismiss.mockImplementation(() => resolve({ type: 'dismiss' }))
    })
  const ends: unknown[] = []
  authorize(config).catch(({ code }: { code: string }) => ends.push(code))
  await new Promise(setImmediate)
  clock.mockReturnValue(seconds * 1000)
  for (const state of states) listeners.forEach(tell => tell(state))
  await new Promise(setImmediate)
  clock.mockRestore()
  expect(ends).toEqual(isClosed ? ['closed'] : [])
})

test.each([
  ['ended', { type: 'success', url: 'com.ledgora.auth://logout?state=1' }, undefined],
  [
    'not ended',
    { type: 'success', url: 'com.ledgora.auth://logout?error=x' },
    'end_session_failed',
  ],
  ['left open', { type: 'dismiss' }, 'end_session_failed'],
])('a session %s', async (_case, answer, code) => {
  mockAnswer = () => answer
  const ending = endSession(config, { idToken: 'i', postLogoutRedirectUrl: 'x' })
  const failure = await ending.catch((error: { code?: string }) => error)
  expect((failure as { code?: string } | undefined)?.code).toBe(code)
})
