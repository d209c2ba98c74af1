import { setSubscription } from '@/modules/notifications/store/notificationActions'
import { deletePushToken } from '@/platform/push'
import { endSession, SignOnError } from '@/platform/signOn'
import {
  keyStoreEntry,
  service,
  settle,
  signedIn,
  signOnResult,
  startApp,
  stored,
  until,
} from '@/testing/testApp'
import { setOrviaConnectCredentials } from './encryptedActions'
import * as actions from './sessionActions'

const accounts = [stored(1), { ...stored(2), sessionToken: undefined }, stored(3), stored(4)]

async function start() {
  const app = await startApp(signedIn(accounts))
  app.dispatch(actions.setUnlocked(true))
  app.dispatch(setOrviaConnectCredentials(signOnResult))
  app.dispatch(setSubscription('hook', 1))
  return app
}

beforeEach(() => {
  jest.mocked(endSession).mockReset().mockResolvedValue()
  jest.mocked(deletePushToken).mockClear()
})

test('a logout that the sign-on service refuses changes nothing', async () => {
  jest.mocked(endSession).mockRejectedValue(new SignOnError('end_session_failed'))
  const app = await start()
  app.dispatch(actions.prepareLogout())
  await until(() => !app.getState().session.isPreparingLogout)
  expect(app.getState().session.isLoggedIn).toBe(true)
  expect(service.requests).toEqual([])
})

test('a logout ends the messages, then every session, and leaves nothing behind', async () => {
  const app = await start()
  app.dispatch(actions.prepareLogout())
  // The service may refuse a token meanwhile: there is still one logout.
  app.dispatch(actions.forcedLogout('session-1'))
  await until(() => !app.getState().session.isLoggedIn)
  await settle()
  expect(service.requests).toEqual([
    'POST unregisterDevice',
    'DELETE token/session/session-1',
    'DELETE token/session/session-3',
    'DELETE token/session/session-4',
  ])
  expect(keyStoreEntry()).toEqual({})
  expect(app.getState()).toMatchObject({
    encrypted: { sessionToken: null, myAccounts: [] },
    session: { isBootstrapAppDone: true, employeeId: null },
    notifications: { employeesSubscribed: {} },
  })
})

test('a session that has ended already keeps no other one valid, and nobody hears of it', async () => {
  const app = await start()
  service.rules = [
    { request: 'DELETE token/session/session-1', status: 401, body: { status: 401, code: 3000 } },
    { request: 'DELETE token/session/session-3', status: 404 },
  ]
  app.dispatch(actions.prepareLogout())
  await until(() => !app.getState().session.isLoggedIn)
  expect(service.requests.slice(1)).toEqual([
    'DELETE token/session/session-1',
    'DELETE token/session/session-3',
    'DELETE token/session/session-4',
  ])
  expect(app.actions.map(({ type }) => type)).not.toContain('ERROR:SET_ERROR')
})

test('without the service the user is signed out all the same, and hears nothing more', async () => {
  jest.mocked(endSession).mockRejectedValue(new Error('Network request failed'))
  service.rules = [{ request: '' }]
  const app = await start()
  app.dispatch(actions.prepareLogout())
  await until(() => !app.getState().session.isLoggedIn)
  expect(deletePushToken).toHaveBeenCalledTimes(1)
})

test('a service that never answers keeps nobody signed in', async () => {
  const app = await start()
  service.rules = [{ request: 'unregisterDevice', until: new Promise(() => {}) }]
  jest.useFakeTimers()
  app.dispatch(actions.prepareLogout())
  await jest.advanceTimersByTimeAsync(20_000)
  jest.useRealTimers()
  expect(app.getState().session.isLoggedIn).toBe(false)
  expect(deletePushToken).toHaveBeenCalledTimes(1)
})

test('a session that is refused after the unlock ends with its messages', async () => {
  const app = await start()
  service.rules = [{ request: '>whoAmI', status: 401 }]
  app.dispatch(actions.requireAuthenticationFinish())
  await until(() => !app.getState().session.isLoggedIn)
  expect(service.count('unregisterDevice')).toBeGreaterThan(0)
})
