import { TEXT } from '@/i18n/texts'
import { alert } from '@/platform/alert'
import { authorize, endSession } from '@/platform/signOn'
import {
  account,
  keyStoreEntry,
  service,
  settle,
  signedIn,
  signOnResult,
  startApp,
  stored,
  until,
} from '@/testing/testApp'
import { getMyAccounts } from './encryptedReducer'
import * as actions from './sessionActions'
import { selectIsLocked } from './sessionSelectors'
import { sessionThunks } from './sessionThunks'

type App = Awaited<ReturnType<typeof startApp>>

beforeEach(() => {
  // The browser still has a session of the sign-on service, which answers at once.
  jest.mocked(authorize).mockReset().mockResolvedValue(signOnResult)
  jest.mocked(endSession).mockReset().mockResolvedValue()
})

function pressLogin({ dispatch }: App) {
  dispatch(actions.clearAccounts())
  void dispatch(sessionThunks.loginUsingConnect())
}

const isLoginButtonFree = (app: App) => {
  const { login, session } = app.getState()
  return !(
    login.isLoggingInUsingConnect ||
    session.newAccounts.loading ||
    session.credentialsFetchingInProgress
  )
}

const storedIds = (app: App) => getMyAccounts(app.getState()).map(({ employee }) => employee.id)

test('a single account is taken at once; the app stays locked until the PIN code is set', async () => {
  service.offered = [account(1, { isDefault: true })]
  const app = await startApp()
  pressLogin(app)
  await until(() => app.getState().session.isLoggedIn)
  expect(app.moves).toEqual(['Onboarding/PinSetup'])

  app.dispatch(actions.pincodeSetupDone('0123', false, false))
  await until(() => app.moves.length === 2)
  expect(selectIsLocked(app.getState())).toBe(true)

  app.dispatch(actions.finishSetupDone())
  await until(() => app.moves.length === 3)
  expect(app.moves.at(-1)).toBe('App')
  expect(selectIsLocked(app.getState())).toBe(false)
  const { sessionToken, myAccounts } = app.getState().encrypted
  expect(keyStoreEntry()).toMatchObject({ pincode: '0123', session: { sessionToken, myAccounts } })
})

test('of several accounts, one that fails or is suspended keeps nobody out', async () => {
  service.offered = [1, 2, 3].map(id => account(id, { isSuspended: id === 1 }))
  const app = await startApp()
  pressLogin(app)
  await until(() => app.moves.length)
  expect(app.moves).toEqual(['Auth/SelectAccount'])

  const ticked = () =>
    app.getState().session.newAccounts.accounts.map(({ selected }) => Boolean(selected))
  expect(ticked()).toEqual([true, false, false])
  // Only suspended ones are ticked: the user is told, and the button works again.
  app.dispatch(actions.startCreateCredentialsForAccounts())
  await until(() => isLoginButtonFree(app))
  expect(alert).toHaveBeenCalledWith(...told(TEXT.ACCOUNT_SUSPENDED_TITLE.en))

  for (const id of [1, 1, 2, 3]) app.dispatch(actions.handleAccountCheckPressed(id))
  expect(ticked()).toEqual([false, true, true])
  service.rules = [{ request: ':createAppToken', status: 500, times: 1 }]
  app.dispatch(actions.startCreateCredentialsForAccounts())
  app.dispatch(actions.startCreateCredentialsForAccounts())
  await until(() => app.getState().session.isLoggedIn)
  expect(storedIds(app)).toEqual([3])
  expect(service.count(':createOrviaConnectMobileAppEmployeeToken')).toBe(2)
})

const told = (title: string) =>
  [title, expect.anything(), expect.anything(), expect.anything()] as const

test.each([
  ['refuses', { status: 403 }],
  ['is gone', {}],
])('when the service %s at the tokens, the user can try again', async (_, failure) => {
  service.offered = [account(1)]
  service.rules = [{ request: ':createOrviaConnectMobileAppEmployeeToken', times: 1, ...failure }]
  const app = await startApp()
  pressLogin(app)
  await until(() => service.count(':createOrviaConnectMobileAppEmployeeToken'))
  await settle()
  expect(isLoginButtonFree(app)).toBe(true)
  expect(storedIds(app)).toEqual([])

  pressLogin(app)
  await until(() => app.getState().session.isLoggedIn)
})

test('after a sign-on without accounts the next one lets another person in', async () => {
  const app = await startApp()
  pressLogin(app)
  await until(() => jest.mocked(alert).mock.calls.length)
  await settle()
  expect(isLoginButtonFree(app)).toBe(true)

  pressLogin(app)
  await settle()
  const prompts = jest
    .mocked(authorize)
    .mock.calls.map(([{ additionalParameters }]) => additionalParameters)
  expect(prompts).toEqual([{}, { prompt: 'login' }])
})

test('when the accounts can not be read, only the adding of one ends', async () => {
  service.rules = [{ request: '>withOrviaConnectLoginAccess', status: 500 }]
  const app = await startApp(signedIn([stored(1)]))
  void app.dispatch(sessionThunks.loginUsingConnect('1@demo.test'))
  await until(() => service.requests.length)
  await settle()
  expect(app.getState().session).toMatchObject({
    isLoggedIn: true,
    newAccounts: { loading: false },
  })
  expect(storedIds(app)).toEqual([1])
  expect(endSession).not.toHaveBeenCalled()

  // At a first sign-in the sign-on service's session ends too.
  const fresh = await startApp()
  pressLogin(fresh)
  await until(() => jest.mocked(endSession).mock.calls.length)
  await settle()
  expect(isLoginButtonFree(fresh)).toBe(true)
})

test('an account that was being added when the app was closed is offered again', async () => {
  const app = await startApp(signedIn([stored(1), account(2)]))
  expect(storedIds(app)).toEqual([1])
})

test('a logout ends the sign-in that is under way', async () => {
  service.offered = [account(2)]
  let answer = () => {}
  const slow = new Promise<void>(resolve => (answer = resolve))
  service.rules = [{ request: ':createAppToken', until: slow }]
  const app = await startApp(signedIn([stored(1)]))
  app.dispatch(actions.setUnlocked(true))
  void app.dispatch(sessionThunks.loginUsingConnect('1@demo.test'))
  await until(() => app.getState().session.newAccounts.accounts.length)
  app.dispatch(actions.startCreateCredentialsForAccounts())
  await until(() => service.count(':createAppToken'))

  app.dispatch(actions.forcedLogout())
  await until(() => !app.getState().session.isLoggedIn)
  answer()
  await settle()
  expect(app.getState().session).toMatchObject({ isLoggedIn: false, isBootstrapAppDone: true })
  expect(keyStoreEntry()).toEqual({})
})
