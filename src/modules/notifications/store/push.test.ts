import { config } from '@/config'
import { checkNotificationsPermission } from '@/modules/profile/store/settingsActions'
import { checkPermission, requestPermission, type PermissionStatus } from '@/platform/permissions'
import { readPushToken } from '@/platform/push'
import { service, settle, signedIn, startApp, stored, until } from '@/testing/testApp'
import { setDeviceToken, setSubscription } from './notificationActions'
import { getEmployeesSubscribed } from './notificationsReducer'

type App = Awaited<ReturnType<typeof startApp>>

const OWN = `${config.FUNCTIONS_URL}/notifyEmployee?hookTokenId=`
const webHook = (id: number, targetUrl: string) => ({ id, event: 'notification.sent', targetUrl })

/** Checks the notifications as the settings screen does, and waits for the outcome. */
async function setUp(app: App) {
  const before = app.actions.length
  app.dispatch(checkNotificationsPermission())
  await settle()
  return app.actions.slice(before).find(({ type }) => type.endsWith('PERMISION_DONE'))
}
const subscribed = (app: App) => getEmployeesSubscribed(app.getState())

beforeEach(() => {
  jest.mocked(checkPermission).mockResolvedValue('granted')
  jest.mocked(readPushToken).mockResolvedValue('device')
})

test("the app's own web hook is shared, and others' are left alone", async () => {
  service.subscriptions = [
    webHook(1, 'https://other.example/?key=secret'),
    webHook(2, `${OWN}mine`),
  ]
  const app = await startApp(signedIn([stored(1)]))
  await setUp(app)
  expect(subscribed(app)).toEqual({ 1: { subscriptionId: 'mine' } })
  expect(service.count('event/subscription')).toBe(1)
})

test.each([
  ['gone', {}, 0, {}],
  ['refused with the session', { status: 401 }, 0, {}],
  ['refused by its hook token', { status: 404 }, 1, { 1: { subscriptionId: 'hook-1' } }],
])('a shared web hook whose registration is %s', async (_, failure, deleted, expected) => {
  service.subscriptions = [webHook(2, `${OWN}mine`)]
  service.rules = [{ request: 'registerDevice', times: 1, ...failure }]
  const app = await startApp(signedIn([stored(1)]))
  await setUp(app)
  expect(service.count('DELETE event/subscription/2')).toBe(deleted)
  expect(subscribed(app)).toEqual(expected)
})

test('an account counts as registered only with its web hook, and is tried again', async () => {
  service.rules = [{ request: 'POST event/subscription', status: 500, times: 1 }]
  const app = await startApp(signedIn([stored(1), stored(2)]))
  await setUp(app)
  expect(Object.keys(subscribed(app))).toEqual(['2'])
  await setUp(app)
  expect(Object.keys(subscribed(app))).toEqual(['1', '2'])
})

test('a web hook that the service refuses is told once, however often it is tried', async () => {
  service.rules = [{ request: 'event/subscription', status: 403 }]
  const app = await startApp(signedIn([stored(1)]))
  for (let unlocks = 0; unlocks < 3; unlocks++) await setUp(app)
  expect(service.count('GET event/subscription')).toBe(3)
  expect(app.actions.filter(({ type }) => type === 'ERROR:SET_ERROR')).toHaveLength(1)
})

test('a suspended company says nothing of the active one', async () => {
  const body = { status: 503, code: 1004 }
  service.rules = [{ request: 'event/subscription', token: 'session-2', status: 503, body }]
  const app = await startApp(signedIn([stored(1), stored(2)]))
  await setUp(app)
  expect(app.getState().session.isCompanySuspended).toBe(false)
  expect(app.getState().encrypted.myAccounts.map(account => account.isSuspended)).toEqual([
    undefined,
    true,
  ])
})

test('two set-ups at once register each account once', async () => {
  const app = await startApp(signedIn([stored(1), stored(2)]))
  await Promise.all([setUp(app), setUp(app)])
  expect(service.count('registerDevice')).toBe(2)
  expect(service.count('POST event/subscription')).toBe(2)
})

test('a new device token reaches every registration, in the end', async () => {
  const app = await startApp(signedIn([stored(1), stored(2)]))
  app.dispatch(setDeviceToken('former'))
  app.dispatch(setSubscription('a', 1))
  app.dispatch(setSubscription('b', 2))
  service.rules = [{ request: 'registerDevice', times: 1 }]
  await setUp(app)
  expect(app.getState().notifications.deviceToken).toBe('former')
  await setUp(app)
  expect(app.getState().notifications.deviceToken).toBe('device')
  expect(service.count('registerDevice')).toBe(4)
})

test.each<[PermissionStatus, PermissionStatus, boolean, number]>([
  ['denied', 'granted', true, 1],
  // Refused at the question: what is registered stays.
  ['denied', 'denied', false, 1],
  ['blocked', 'blocked', false, 0],
])('the permission is %s, then %s', async (status, answer, isEnabled, registered) => {
  jest.mocked(checkPermission).mockResolvedValue(status)
  jest.mocked(requestPermission).mockResolvedValue(answer)
  const app = await startApp(signedIn([stored(1)]))
  app.dispatch(setSubscription('a', 1))
  expect(await setUp(app)).toMatchObject({ payload: isEnabled })
  await until(() => Object.keys(subscribed(app)).length === registered)
})
