import axios, {
  AxiosError,
  type AxiosProgressEvent,
  type AxiosResponse,
  CanceledError,
  type InternalAxiosRequestConfig,
} from 'axios'
import { TEXT } from '@/i18n/texts'
import { switchCurrentLoginAccount } from '@/modules/session/store/sessionActions'
import type { LoginAccount } from '@/modules/session/store/types'
import { NavigationService } from '@/navigation/navigationService'
import { report } from '@/platform/crashReports'
import { createTestStore } from '@/testing/testStore'
import { doNetworkRequest, ledgoraApi } from './client'
import { dynamicBaseQuery } from './dynamicBaseQuery'
import { setIdentityCheck } from './errorHandling'
import { isNoResponseError } from './failures'
import { functionsApi } from './functionsApi'
import { whoAmI } from './identity'
import type { ApiErrorBody, ApiRequest } from './types'

jest.mock('@/platform/crashReports')

type Answer = { status: number; body?: unknown } | 'none'

const sent: InternalAxiosRequestConfig[] = []
let answers: (url: string) => Answer

const adapter = axios.defaults.adapter
beforeEach(() => {
  sent.length = 0
  answers = () => ({ status: 200, body: {} })
  setIdentityCheck(whoAmI)
  jest.mocked(report).mockClear()
  axios.defaults.adapter = config => {
    sent.push(config)
    const answer = answers(config.url ?? '')
    if (answer === 'none')
      return Promise.reject(new AxiosError('Network Error', 'ERR_NETWORK', config, {}))
    const { status, body } = answer
    const response = { status, headers: {}, data: body, config } as AxiosResponse
    return config.validateStatus?.(status)
      ? Promise.resolve(response)
      : Promise.reject(new AxiosError('Refused', 'ERR_BAD_REQUEST', config, {}, response))
  }
})
afterAll(() => {
  axios.defaults.adapter = adapter
})

const signedIn = {
  session: {
    serverUrl: 'https://a.example',
    companyId: 7,
    employeeId: 3,
    isLoggedIn: true,
    isUnlocked: true,
  },
  encrypted: { sessionToken: 'active' },
}
const basic = (token: string) => btoa(`0:${token}`)

test.each<[string, ApiRequest, string, string]>([
  [
    'blanks leave only the field list',
    { url: 'token/session/>whoAmI', params: { fields: 'id, name', query: 'a, b' } },
    'token/session/%3EwhoAmI?fields=id%2Cname&query=a%2C%20b',
    'active',
  ],
  ['0 is an id like any other', { url: 'employee', id: 0 }, 'employee/0', 'active'],
  [
    'an id stays one segment',
    { url: 'token/session', id: 'a/b?c=ø#', sessionToken: 'other' },
    'token/session/a%2Fb%3Fc%3D%C3%B8%23',
    'other',
  ],
  [
    'keys without a value are left out',
    { url: 'project', params: { from: 0, date: undefined, query: '', all: false, id: null } },
    'project?from=0&query=&all=false',
    'active',
  ],
  ['the path may carry a query', { url: 'a?b=1', params: { c: 2 } }, 'a?b=1&c=2', 'active'],
])('%s', async (_, request, path, token) => {
  createTestStore(signedIn)
  await ledgoraApi.get(request)
  expect(sent[0]?.url).toBe(`https://a.example/v2/${path}`)
  expect(sent[0]?.headers.get('Authorization')).toBe(basic(token))
})

test('an id that would climb the path is refused before anything is sent', async () => {
  createTestStore(signedIn)
  await expect(ledgoraApi.delete({ url: 'employee', id: '..' })).rejects.toThrow('is no id')
  expect(sent).toHaveLength(0)
})

test('the first sign-in sends no authorisation, and a text body stays a JSON text', async () => {
  createTestStore()
  await ledgoraApi.post({ url: 'token/session', data: '5' }, { 'Content-Type': 'application/x' })
  expect(sent[0]?.headers.has('Authorization')).toBe(false)
  expect(sent[0]?.headers.get('Content-Type')).toBe('application/x')
  expect(sent[0]?.data).toBe('"5"')
})

test('an upload leaves its type to the HTTP layer, which knows the boundary', async () => {
  createTestStore(signedIn)
  const files = [{ path: 'file:///a.pdf', name: 'a.pdf', mimeType: 'application/pdf' }]
  await ledgoraApi.post({ url: 'document', data: { multipartForm: { files } } })
  expect(sent[0]?.data).toBeInstanceOf(FormData)
  expect(sent[0]?.headers.get('Content-Type')).not.toMatch(/json|multipart/)
})

test('uploads may take long and wait for each other, but not stand still', async () => {
  jest.useFakeTimers()
  const { getState } = createTestStore(signedIn)
  let move = () => {}
  axios.defaults.adapter = config =>
    new Promise((_, reject) => {
      move = () => config.onUploadProgress?.({} as AxiosProgressEvent)
      const stop = () => reject(new CanceledError(undefined, config, {}))
      config.signal?.addEventListener?.('abort', stop)
    })
  const files = [{ path: 'file:///a.pdf', name: 'a.pdf', mimeType: 'application/pdf' }]
  const ended = jest.fn()
  // Only the second one moves.
  for (const url of ['waiting', 'moving'])
    ledgoraApi.post({ url, data: { multipartForm: { files } } }).catch(ended)
  for (let minute = 0; minute < 5; minute++) {
    await jest.advanceTimersByTimeAsync(59_000)
    move()
  }
  expect(ended).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(isNoResponseError(ended.mock.calls[0][0])).toBe(true)
  expect(getState().toast.isNetworkOut).toBe(true)
  await jest.runAllTimersAsync()
  jest.useRealTimers()
})

test('a read that its asker has ended is no lost contact', async () => {
  const { getState } = createTestStore(signedIn)
  axios.defaults.adapter = config =>
    new Promise((_, reject) => {
      const stop = () => reject(new CanceledError(undefined, config, {}))
      config.signal?.addEventListener?.('abort', stop)
    })
  const ending = new AbortController()
  const asked = ledgoraApi.get({ url: 'order', signal: ending.signal })
  setTimeout(() => ending.abort())
  await expect(asked).rejects.toBeInstanceOf(CanceledError)
  expect(getState().toast.isNetworkOut).toBe(false)
})

test('304 is an answer, and a success ends the network-out banner', async () => {
  const { getState } = createTestStore({ ...signedIn, toast: { isNetworkOut: true } })
  answers = () => ({ status: 304, body: '' })
  const answer = await doNetworkRequest('GET', { url: 'salary/payslip' }, {}, 'response')
  expect(answer.status).toBe(304)
  expect(getState().toast.isNetworkOut).toBe(false)
})

test.each([200, 403])(
  'an answer (%s) for an account that was left ends in silence what has asked',
  async status => {
    const { dispatch, getState } = createTestStore(signedIn)
    const asked = ledgoraApi.get({ url: 'salary/payslip' })
    answers = () => ({ status, body: { status } })
    dispatch(switchCurrentLoginAccount({ employee: { id: 4 } } as LoginAccount))
    await expect(asked).rejects.toThrow('has been left')
    expect(getState().error.messageKey).toBeUndefined()
    expect(sent).toHaveLength(1)
  },
)

describe('a failed request', () => {
  const fail = async (request: ApiRequest, answer: (url: string) => Answer) => {
    const store = createTestStore(signedIn)
    answers = answer
    const failure = await ledgoraApi.get(request).then(
      () => undefined,
      (thrown: unknown) => thrown,
    )
    return { ...store, failure }
  }
  const identity = { value: { employeeId: 3, companyId: 7 } }
  const refuse = (body: ApiErrorBody) => (url: string) =>
    url.includes('whoAmI') ? { status: 200, body: identity } : { status: body.status ?? 0, body }

  test.each<[ApiErrorBody, string | undefined, (keyof typeof TEXT)?, string?]>([
    [{ status: 400 }, 'ERROR_UNEXPECTED_MESSAGE'],
    [
      { status: 401, code: 3000, developerMessage: 'USER_NO_ACCESS' },
      'ERROR_UNAUTHORISED_MESSAGE',
      'ERROR_UNAUTHORISED_TITLE',
    ],
    [{ status: 401, code: 1 }, 'ERROR_UNAUTHORISED_MESSAGE', 'ERROR_UNAUTHORISED_TITLE'],
    [
      { status: 401, code: 3000, developerMessage: 'USER_EMAIL_NOT_CONFIRMED' },
      'ERROR_USER_EMAIL_NOT_CONFIRMED_MESSAGE',
      'ERROR_USER_EMAIL_NOT_CONFIRMED_TITLE',
    ],
    [
      { status: 401, code: 3000, requestId: 'r1' },
      'ERROR_AUTHENTICATION_FAILED_MESSAGE',
      'ERROR_AUTHENTICATION_FAILED_TITLE',
      'r1',
    ],
    [{ status: 403, requestId: 'r1' }, 'ERROR_UNAUTHORISED_MESSAGE', 'ERROR_UNAUTHORISED_TITLE'],
    [{ status: 404 }, 'ERROR_NOT_FOUND_MESSAGE'],
    [{ status: 409, code: 8000, message: 'x' }, 'ERROR_REVISION_MESSAGE'],
    [{ status: 409, code: 7000, message: 'Taken' }, 'Taken'],
    [{ status: 409, code: 7000 }, 'ERROR_OBJECT_EXISTS'],
    [
      { status: 422, code: 18000, validationMessages: [{ message: 'A' }, { message: 'B' }] },
      'A\n\nB\n\n',
    ],
    [{ status: 422, code: 18000, validationMessages: null }, ''],
    [{ status: 422, code: 1, requestId: 'r1' }, 'ERROR_UNEXPECTED_MESSAGE'],
    [{ status: 500, requestId: 'r1' }, 'ERROR_UNEXPECTED_MESSAGE', undefined, 'r1'],
    [{ status: 503, code: 1005 }, 'ERROR_SERVER_UNAVAILABLE'],
    [{ status: 418, requestId: 'r1' }, 'ERROR_UNEXPECTED_MESSAGE', undefined, 'r1'],
  ])('%j tells %s', async (...[body, message, title, requestId]) => {
    const { getState, failure } = await fail({ url: 'project' }, refuse(body))
    const texts: Record<string, unknown> = TEXT
    expect(getState().error).toEqual({
      messageKey: message !== undefined && message in TEXT ? texts[message] : message,
      titleKey: title && TEXT[title],
      requestId,
    })
    expect(failure).toMatchObject({ status: body.status, data: body })
    expect(getState().session.isLoggedIn).toBe(true)
  })

  test.each<[ApiRequest['customError'], ApiErrorBody, unknown]>([
    [TEXT.ERROR, { status: 500 }, TEXT.ERROR],
    ['Plain', { status: 500 }, 'Plain'],
    [{ 404: TEXT.ERROR }, { status: 404 }, TEXT.ERROR],
    [{ 404: TEXT.ERROR }, { status: 500 }, undefined],
    [{}, { status: 404 }, TEXT.ERROR_NOT_FOUND_MESSAGE],
  ])('with the text %j of its own', async (customError, body, messageKey) => {
    const { getState } = await fail({ url: 'project', customError }, refuse(body))
    expect(getState().error.messageKey).toEqual(messageKey)
  })

  test('without an answer raises the banner, unless it is to be silent', async () => {
    const loud = await fail({ url: 'project' }, () => 'none')
    expect(loud.getState().toast.isNetworkOut).toBe(true)
    expect(loud.getState().error).toEqual({})
    const silent = await fail({ url: 'project', ignoreErrorMessage: true }, () => 'none')
    expect(silent.getState().toast.isNetworkOut).toBe(false)
  })

  test('of a suspended company leads home, without an alert', async () => {
    const navigate = jest.spyOn(NavigationService, 'navigate')
    const request = { url: 'project', customError: TEXT.ERROR }
    const { getState } = await fail(request, refuse({ status: 503, code: 1004 }))
    expect(getState().session.isCompanySuspended).toBe(true)
    expect(getState().error).toEqual({})
    expect(navigate).toHaveBeenCalledWith('App', expect.objectContaining({ screen: 'HomeTab' }))
  })

  const logouts = (actions: { type: string }[]) =>
    actions.filter(({ type }) => type === 'SESSION:FORCED_LOGOUT')

  test('with a refused session ends it, and says why', async () => {
    const body = { status: 401, code: 3000, requestId: 'r1' }
    const { actions, getState } = await fail({ url: 'project' }, () => ({ status: 401, body }))
    expect(logouts(actions)).toEqual([{ type: 'SESSION:FORCED_LOGOUT', refusedToken: 'active' }])
    expect(getState().error.messageKey).toBe(TEXT.ERROR_AUTHENTICATION_FAILED_MESSAGE)
    expect(sent).toHaveLength(2)
  })

  test.each([
    ['the identity call is down', () => {}],
    ['the identity call throws', () => setIdentityCheck(() => Promise.reject(new Error('bug')))],
  ])('keeps the user signed in when %s', async (_, prepare) => {
    prepare()
    const { actions, getState } = await fail({ url: 'project' }, url =>
      url.includes('whoAmI')
        ? { status: 500, body: { status: 500 } }
        : { status: 403, body: { status: 403 } },
    )
    expect(logouts(actions)).toEqual([])
    expect(getState().error.messageKey).toBe(TEXT.ERROR_UNAUTHORISED_MESSAGE)
    expect(report).toHaveBeenCalled()
  })

  test('of an analytics read asks for no identity, which would start the reads again', async () => {
    await fail({ url: 'snowplow/globalEmployeeContext' }, () => ({ status: 403, body: {} }))
    expect(sent).toHaveLength(1)
  })
})

test('a refused sign-in tells its own reason, for there is no session to check', async () => {
  const { getState } = createTestStore()
  const body = { status: 401, code: 3000, developerMessage: 'USER_EMAIL_NOT_CONFIRMED' }
  answers = url => ({ status: 401, body: url.includes('whoAmI') ? { status: 401 } : body })
  await expect(ledgoraApi.put({ url: 'token/session/:createAppToken' })).rejects.toBeDefined()
  expect(getState().error.messageKey).toBe(TEXT.ERROR_USER_EMAIL_NOT_CONFIRMED_MESSAGE)
  expect(sent).toHaveLength(1)
})

test('cached queries go through the client, and other methods nowhere', async () => {
  createTestStore(signedIn)
  const query = (method: string) =>
    dynamicBaseQuery({ method, url: 'a', id: 1, params: { b: 2 } }, {} as never, {})
  await query('GET')
  await query('DELETE')
  await query('PUT')
  expect(await query('PATCH')).toEqual({
    error: { error: 'Method not supported', status: 400, data: null },
  })
  expect(sent.map(({ method, url }) => `${method} ${url}`)).toEqual([
    'get https://a.example/v2/a?b=2',
    'delete https://a.example/v2/a/1',
    'put https://a.example/v2/a/1?b=2',
  ])
})

test('a cloud function names the provider and tells nobody of its failure', async () => {
  const { actions } = createTestStore({
    ...signedIn,
    session: { ...signedIn.session, serverUrl: 'https://a.example:8443/x' },
  })
  answers = () => ({ status: 304 })
  await expect(functionsApi.post({ url: 'getScore', data: {} })).rejects.toMatchObject({
    response: { status: 304 },
  })
  expect(sent[0]?.headers.get('X-Provider')).toBe('a.example:8443')
  expect(actions).toEqual([])
})
