import { getFiles, saveImageData } from '@/modules/camera/store/imageReducer'
import {
  appOpenedByNotification,
  takeUpNotification,
} from '@/modules/notifications/store/notificationActions'
import { authorize, SignOnError } from '@/platform/signOn'
import {
  keyStoreEntry,
  mockKeyStore,
  service,
  settle,
  signedIn,
  signOnResult,
  startApp,
  stored,
  until,
} from '@/testing/testApp'
import { selectIsPasswordRequired, selectWrongPincodeCount } from './loginSlice'
import * as actions from './sessionActions'
import { selectIsLocked } from './sessionSelectors'
import { sessionThunks } from './sessionThunks'

type App = Awaited<ReturnType<typeof startApp>>

/** Types a code, as the PIN screen passes it on. Tells whether it was the right one. */
async function enter(app: App, pincode: string) {
  const result = await app.dispatch(sessionThunks.loginWithPincode(pincode))
  if (result.meta.requestStatus === 'rejected') return false
  app.dispatch(actions.requireAuthenticationFinish())
  return true
}

const isLocked = (app: App) => selectIsLocked(app.getState())
const recheck = (app: App, isFallbackLogin: boolean) =>
  app.dispatch(
    sessionThunks.loginWithPasswordRecheck({ email: '', employeeId: 1, isFallbackLogin }),
  )

beforeEach(() => {
  jest.mocked(authorize).mockReset().mockResolvedValue(signOnResult)
})

test('closing the app gives no further tries, and after five only the password helps', async () => {
  const app = await startApp(signedIn([stored(1)]))
  for (const wrong of ['0000', '1111', '12345']) expect(await enter(app, wrong)).toBe(false)
  // A save in between carries the count along.
  app.dispatch(actions.setCompanySuspendedStatus(10, false))

  const restarted = await startApp(await app.close())
  expect(selectWrongPincodeCount(restarted.getState())).toBe(3)
  await enter(restarted, '2222')
  expect(selectIsPasswordRequired(restarted.getState())).toBe(false)
  await enter(restarted, '3333')

  const last = await startApp(await restarted.close())
  expect(selectIsPasswordRequired(last.getState())).toBe(true)
  expect(await enter(last, '1234')).toBe(false)
  // Biometry is no way around it.
  last.dispatch(actions.requireAuthenticationFinish())
  await settle()
  expect(isLocked(last)).toBe(true)

  await recheck(last, true)
  await until(() => !isLocked(last))
  expect(keyStoreEntry()).toMatchObject({ pincode: '1234', wrongPincodes: 0 })
  expect(last.getState().encrypted.sessionToken).toMatch(/^session-1-/)
})

test('the right code gives all tries back', async () => {
  const app = await startApp(signedIn([stored(1)]))
  await enter(app, '0000')
  expect(await enter(app, '1234')).toBe(true)
  await until(() => app.moves.length)
  expect(app.moves).toEqual(['App'])
  expect(isLocked(app)).toBe(false)
  expect(keyStoreEntry().wrongPincodes).toBe(0)
  expect(isLocked(await startApp(await app.close()))).toBe(true)
})

test.each([
  ['cancelled', new SignOnError('cancelled'), false],
  ['out of reach', new Error('Network request failed'), true],
])('a recheck after five wrong codes that is %s', async (_, failure, isSignedInStill) => {
  jest.mocked(authorize).mockRejectedValue(failure)
  const app = await startApp(signedIn([stored(1), stored(2)]))
  await recheck(app, false)
  await settle()
  expect(app.getState().session.isLoggedIn).toBe(true)

  await recheck(app, true)
  await settle()
  expect(app.getState().session.isLoggedIn).toBe(isSignedInStill)
  expect(service.count('DELETE token/session')).toBe(isSignedInStill ? 0 : 2)
})

test('the browser, which knows the owner still, lets nobody in after a failed recheck', async () => {
  const app = await startApp(signedIn([stored(1)]))
  jest.mocked(authorize).mockRejectedValueOnce(new SignOnError('cancelled'))
  await recheck(app, true)
  await until(() => !app.getState().session.isLoggedIn)

  const restarted = await startApp(await app.close())
  restarted.dispatch(actions.clearAccounts())
  await restarted.dispatch(sessionThunks.loginUsingConnect())
  const { additionalParameters } = jest.mocked(authorize).mock.lastCall![0]
  expect(additionalParameters).toEqual({ prompt: 'login' })
})

test('the right password lets in, also when the key store fails just then', async () => {
  const app = await startApp(signedIn([stored(1)]))
  for (const wrong of ['0000', '1111', '2222', '3333', '4444']) await enter(app, wrong)
  mockKeyStore.isSilent = true
  await recheck(app, true)
  await settle()
  expect(isLocked(app)).toBe(false)
})

test.each([
  ['is not over before its tokens are there', false],
  ['whose tokens come after another lock lets nobody in', true],
])('a recheck %s', async (_, isLockedAgain) => {
  let answer = () => {}
  const slow = new Promise<void>(resolve => (answer = resolve))
  const app = await startApp(signedIn([stored(1)]))
  service.rules = [{ request: ':createAppToken', until: slow }]
  const rechecking = recheck(app, true)
  await until(() => service.count(':createAppToken'))
  await settle()
  // Pressed again and then cancelled, the button would cost the user all accounts.
  expect(app.getState().login.isRecheckingPassword).toBe(true)

  if (isLockedAgain) app.dispatch(actions.setUnlocked(false))
  answer()
  expect((await rechecking).payload).toBe(!isLockedAgain)
  await settle()
  expect(isLocked(app)).toBe(isLockedAgain)
})

test('a key store that does not answer is not empty: it is read again later', async () => {
  const state = signedIn([stored(1)])
  mockKeyStore.isSilent = true
  const app = await startApp(state)
  expect(await enter(app, '1234')).toBe(false)
  expect(selectWrongPincodeCount(app.getState())).toBe(0)
  // The phone recognises its owner, but there is nothing yet to let them in with.
  app.dispatch(actions.requireAuthenticationFinish())
  await settle()
  expect(isLocked(app)).toBe(true)

  mockKeyStore.isSilent = false
  app.dispatch(actions.appEnteredForeground(1))
  await until(() => app.getState().encrypted.sessionToken)
  expect(await enter(app, '1234')).toBe(true)
  await until(() => !isLocked(app))
})

test('the tokens go to the server that gave them, whatever the open storage says', async () => {
  const state = signedIn([stored(1)])
  const serverUrl = 'https://service.test'
  mockKeyStore.text = JSON.stringify({ ...keyStoreEntry(), serverUrl })
  const tampered = { ...state.session, serverUrl: 'https://elsewhere.test' }
  const formerIdentity = { ...tampered, isUnlocked: true } as never
  const app = await startApp({ ...state, session: { ...tampered, formerIdentity } })
  expect(app.getState().session).toMatchObject({ serverUrl, isUnlocked: false, employeeId: 1 })
})

test('an entry of an early version takes over the server in use', async () => {
  const state = signedIn([stored(1)])
  const serverUrl = 'https://service.test'
  const app = await startApp({ ...state, session: { ...state.session, serverUrl } })
  await enter(app, '1234')
  await until(() => keyStoreEntry().serverUrl)
  expect(keyStoreEntry()).toMatchObject({ pincode: '1234', serverUrl })
})

test.each([
  ['no entry', null],
  ['an entry without tokens', '{"pincode":"1234"}'],
  ['only the code of an early version', '1234'],
  ['something unreadable', '{"pincode":'],
])('with %s in the key store the user starts signed out', async (_, text) => {
  const state = signedIn([stored(1)])
  mockKeyStore.text = text
  const app = await startApp(state)
  expect(app.getState().session).toMatchObject({ isLoggedIn: false, employeeId: null })
})

test('whoever closed the app before choosing a code signs in again and chooses one', async () => {
  const app = await startApp(signedIn([stored(1)], ''))
  expect(selectIsPasswordRequired(app.getState())).toBe(true)
  await recheck(app, false)
  await until(() => app.moves.length)
  expect(app.moves).toEqual(['Onboarding/PinSetup'])
  expect(isLocked(app)).toBe(true)
})

test('what comes from outside waits for the unlock, and is opened once', async () => {
  const state = signedIn([stored(1), stored(2)])
  const notifications = { employeesSubscribed: { 2: { subscriptionId: 'hook' } } }
  const app = await startApp({ ...state, notifications })
  const files = [{ path: 'file:///a.pdf', mimeType: 'application/pdf', name: 'a' }]
  app.dispatch(saveImageData({ isExternal: true, files }))
  app.dispatch(actions.checkExternalFile())
  app.dispatch(
    appOpenedByNotification({ data: { hookTokenId: 'hook', notificationCategory: 'SALARY' } }),
  )
  await settle()
  expect(app.moves).toEqual([])
  expect(app.getState().session.employeeId).toBe(1)

  await enter(app, '1234')
  await until(() => app.moves.includes('App/CameraTab/ImageViewer'))
  // Kept for the viewer, which opens for it once.
  app.dispatch(actions.checkExternalFile())
  await settle()
  expect(app.moves.filter(move => move.endsWith('ImageViewer'))).toHaveLength(1)
  expect(getFiles(app.getState())).toEqual(files)
  // The notification stays pending behind it, until its user comes home.
  app.dispatch(takeUpNotification())
  await until(() => app.moves.at(-1) === 'App/HomeTab/Payslip')
  expect(app.getState().session.employeeId).toBe(2)
  expect(app.getState().notifications.screen).toBeUndefined()
})

test.each([false, true])(
  'a notification for an account whose time has run out asks to renew it (locked: %s)',
  async isLockedFirst => {
    const state = signedIn([stored(1), stored(2, { sessionExpirationDate: '2020-01-01' })])
    const notifications = { employeesSubscribed: { 2: { subscriptionId: 'hook' } } }
    const app = await startApp({ ...state, notifications })
    service.rules = [{ request: 'GET', token: 'session-2', status: 401 }]
    app.dispatch(actions.setUnlocked(!isLockedFirst))
    app.dispatch(
      appOpenedByNotification({ data: { hookTokenId: 'hook', notificationCategory: 'SALARY' } }),
    )
    if (isLockedFirst) app.dispatch(actions.requireAuthenticationFinish())
    await settle()
    // Above the app, which isn't locked: the user may go back.
    expect(app.moves).toEqual(['App', 'AutomaticAuth/RenewToken'])
    expect(isLocked(app)).toBe(false)
    expect(app.getState().notifications.screen).toBeUndefined()

    await app.dispatch(sessionThunks.refreshTokensUsingConnect({ email: '', employeeId: 2 }))
    expect(app.moves.slice(2)).toEqual(['App'])
    expect(app.getState().session.employeeId).toBe(2)
  },
)

test('an expired session is renewed, and a renewal without a session token is none', async () => {
  const expired = stored(1, { sessionExpirationDate: '2020-01-01' })
  const app = await startApp(signedIn([expired]))
  // The service refuses the old token, which must not cost the user the account.
  service.rules = [{ request: 'GET', token: 'session-1', status: 401 }]
  app.dispatch(actions.forcedLogout('session-1'))
  await enter(app, '1234')
  await until(() => app.moves.length)
  await settle()
  expect(app.moves).toEqual(['AutomaticAuth/RenewToken'])
  expect(isLocked(app)).toBe(true)

  const renewal = { email: '', employeeId: 1 }
  service.rules.unshift({ request: ':createAppToken', status: 500, times: 1 })
  await app.dispatch(sessionThunks.refreshTokensUsingConnect(renewal))
  await settle()
  expect(app.moves).toHaveLength(1)
  expect(app.getState().session).toMatchObject({ isLoggedIn: true, employeeId: 1 })

  await app.dispatch(sessionThunks.refreshTokensUsingConnect(renewal))
  await until(() => app.moves.length > 1)
  await settle()
  expect(app.moves.slice(1)).toEqual(['App'])
  expect(isLocked(app)).toBe(false)
})
