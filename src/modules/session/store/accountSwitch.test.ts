/*
 * Runs account switches, choices and removals against a whole app whose service answers by script,
 * and checks which account, rights and stored accounts are left. A test starts an app, puts its
 * answers into service.rules, dispatches an action, waits with until or settle and then reads the
 * state. A rule can be tied to one session token, so one account can fail while the others still
 * get answers. Rules with a promise hold an answer back, which lets a test put two overlapping
 * requests in a fixed order.
 */
import { ledgoraApi } from '@/api/client'
import { whoAmI } from '@/api/identity'
import { TEXT } from '@/i18n/texts'
import { setSubscription } from '@/modules/notifications/store/notificationActions'
import { getEmployeesSubscribed } from '@/modules/notifications/store/notificationsReducer'
import { alert } from '@/platform/alert'
import { service, settle, signedIn, startApp, stored, until } from '@/testing/testApp'
import { getMyAccounts } from './encryptedReducer'
import * as actions from './sessionActions'
import { sessionThunks } from './sessionThunks'

/**
 * Account n stands at index n - 1, which is how switchTo and choose look it up by id. The tests
 * begin with account 1 in use, and the default mark on account 3 decides where a refused switch
 * ends up.
 */
const accounts = [stored(1), stored(2), stored(3, { isDefault: true })]
const switchTo = (id: number) => actions.switchCurrentLoginAccount(accounts[id - 1]!)

async function start() {
  const app = await startApp(signedIn(accounts))
  app.dispatch(actions.setUnlocked(true))
  return app
}
type App = Awaited<ReturnType<typeof start>>

const isSwitching = (app: App) => app.getState().session.switchAccountsInProgress
/**
 * The employee and the token live in different slices. Reading them as a pair shows a switch that
 * was only half undone, such as [2, 'session-1'].
 */
const active = (app: App) => {
  const { session, encrypted } = app.getState()
  return [session.employeeId, encrypted.sessionToken]
}
const ids = (app: App) => getMyAccounts(app.getState()).map(({ employee }) => employee.id)

const SUSPENDED = { status: 503, body: { status: 503, code: 1004 } }

test('a switch brings the data of the new account', async () => {
  const app = await start()
  app.dispatch(actions.setEmployeePrefferencesSuccessAction({ id: 77 }))
  // The new account's preferences fail on purpose. The id 77 set above can then vanish only
  // because the switch clears it, not because an answer replaced it.
  service.rules = [{ request: '>loggedInEmployeePreferences', status: 500 }]
  app.dispatch(switchTo(2))
  // Read with no wait in between: the rights of the account before must be gone with the dispatch
  // itself, not when the new answers arrive.
  expect(app.getState().permissions.hasCameraAccess).toBe(false)
  await until(() => !isSwitching(app))
  expect(active(app)).toEqual([2, 'session-2'])
  expect(app.getState()).toMatchObject({
    session: { firstName: 'First 2', companyId: 20 },
    permissions: { userIsAuthInvoicing: true },
  })
  // The next choice of a language would be saved in the record of the account before.
  expect(app.getState().session.employeePreferences).toBeUndefined()
})

// The third column is spread into the rule. An answer without a status stands for a network that
// is out, which the toast check further down relies on.
test.each([
  ['without a network', 'GET token/session/>whoAmI', {}],
  ['refused half-way through', 'GET company/modules', { status: 500 }],
  ['to a suspended company', 'GET token/session/>whoAmI', SUSPENDED],
])('a switch %s leads back, with everything kept', async (_, request, answer) => {
  const app = await start()
  const before = app.getState()
  // Only requests with the token of account 2 fail, so whatever the way back to account 1 asks for
  // is still answered.
  service.rules = [{ request, token: 'session-2', ...answer }]
  app.dispatch(switchTo(2))
  await until(() => !isSwitching(app))
  // toEqual takes an undefined field and a missing one as the same. The override therefore demands
  // that formerIdentity is empty afterwards, while the other session fields match those from
  // before.
  expect(app.getState().session).toEqual({ ...before.session, formerIdentity: undefined })
  expect(app.getState().permissions).toEqual(before.permissions)
  expect(active(app)).toEqual([1, 'session-1'])
  expect(ids(app)).toEqual([1, 2, 3])

  await settle()
  expect(app.getState().toast.isNetworkOut).toBe(!('status' in answer))
  // The company that is suspended is the other one, and the user is told.
  const suspended = getMyAccounts(app.getState()).filter(({ isSuspended }) => isSuspended)
  // Compared by identity, which works because the table passes the SUSPENDED object itself.
  const isSuspension = answer === SUSPENDED
  expect(suspended.map(({ employee }) => employee.id)).toEqual(isSuspension ? [2] : [])
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(
    isSuspension ? [TEXT.ACCOUNT_SUSPENDED_TITLE.no] : [],
  )
})

test('a refused account leaves the device, and the default one takes over', async () => {
  const app = await start()
  // A 401 is what costs an account its place on the device; the failures in the table above leave
  // all three. Of the remaining 1 and 3, the default one is taken although the switch started from
  // 1.
  service.rules = [{ request: 'GET', token: 'session-2', status: 401 }]
  app.dispatch(switchTo(2))
  await until(() => !isSwitching(app))
  expect(active(app)).toEqual([3, 'session-3'])
  expect(ids(app)).toEqual([1, 3])
  // Its last refusal may come late, and says nothing about the session that goes on.
  app.dispatch(actions.forcedLogout('session-2'))
  await settle()
  expect(app.getState().session.isLoggedIn).toBe(true)
  // The refused account is dropped without a request to delete its token.
  expect(service.count('DELETE')).toBe(0)
})

test('an account that only needs to be renewed is not lost with a refused one', async () => {
  const expired = stored(3, { isDefault: true, sessionExpirationDate: '2020-01-01' })
  const app = await startApp(signedIn([stored(1), stored(2), expired]))
  app.dispatch(actions.setUnlocked(true))
  // The ids 1 and 2 become session-2 and session-3 here. Account 3 would thus be refused like
  // account 2 if its old token were tried, and its place in the final list [1, 3] shows that it
  // was not deleted.
  service.rules = [1, 2].map(id => ({ request: 'GET', token: `session-${id + 1}`, status: 401 }))
  app.dispatch(switchTo(2))
  await until(() => !isSwitching(app))
  expect(active(app)).toEqual([1, 'session-1'])
  expect(ids(app)).toEqual([1, 3])
})

test('a fall-back that fails for another reason deletes nothing more', async () => {
  const app = await start()
  // Account 2 is refused and goes, then the default account 3 gets no answer at all and stays. The
  // switch ends at account 1, where it began.
  service.rules = [
    { request: 'GET', token: 'session-2', status: 401 },
    { request: 'GET', token: 'session-3' },
  ]
  app.dispatch(switchTo(2))
  await until(() => !isSwitching(app))
  expect(active(app)).toEqual([1, 'session-1'])
  expect(app.getState().session.firstName).toBe('First 1')
  expect(ids(app)).toEqual([1, 3])
})

test('when every account is refused, the user is signed out', async () => {
  const app = await start()
  // With no token in the rule, it holds for the GET requests of all the accounts, so each
  // fall-back is refused in its turn until none is left.
  service.rules = [{ request: 'GET', status: 401 }]
  app.dispatch(switchTo(2))
  await until(() => !app.getState().session.isLoggedIn)
  expect(ids(app)).toEqual([])
})

test('of two switches in a row the later one counts', async () => {
  const app = await start()
  let answer = () => {}
  // A promise runs its executor at once, so answer already holds the resolver when the rule is
  // set.
  const slow = new Promise<void>(resolve => (answer = resolve))
  service.rules = [{ request: '>whoAmI', token: 'session-2', until: slow }]
  app.dispatch(switchTo(2))
  app.dispatch(switchTo(3))
  await until(() => !isSwitching(app))
  // The answer for account 2 comes only after the switch to 3 has ended. It must change neither
  // the tokens nor the name.
  answer()
  await settle()
  expect(active(app)).toEqual([3, 'session-3'])
  expect(app.getState().session.firstName).toBe('First 3')
})

/**
 * Unlike switchTo, a choice leaves the session with the present employee at first and notes the
 * wanted one in chosenEmployeeId.
 */
const choose = (app: App, id: number) => {
  app.dispatch(actions.chooseAccount(accounts[id - 1]!))
}

test.each([
  ['without a network', {}, [1, 2, 3]],
  ['of a suspended company', SUSPENDED, [1, 2, 3]],
  ['that the service has forgotten', { status: 401 }, [1, 3]],
])('a chosen account %s leaves everything as it is', async (_, answer, left) => {
  const app = await start()
  const { permissions } = app.getState()
  service.rules = [{ request: '>whoAmI', token: 'session-2', ...answer }]
  choose(app, 2)
  await until(() => service.count('>whoAmI'))
  await settle()
  expect(active(app)).toEqual([1, 'session-1'])
  // toBe asks for the very same object: a failed choice must not touch the rights at all, whereas
  // a failed switch only has to restore equal ones.
  expect(app.getState().permissions).toBe(permissions)
  expect(app.getState().session.chosenEmployeeId).toBeUndefined()
  expect(app.moves).toEqual([])
  expect(ids(app)).toEqual(left)
})

/** Begins a save, and gives the function that lets its answer come. */
function save() {
  let end = () => {}
  service.rules = [{ request: 'POST', until: new Promise<void>(resolve => (end = resolve)) }]
  const saving = ledgoraApi.post({ url: 'travelExpense' })
  // The caller gets the request's own promise back, so awaiting endSave() waits until the save has
  // really ended and not just until its answer was let go.
  return () => {
    end()
    return saving
  }
}

test.each([
  ['changes their mind', (app: App) => app.dispatch(actions.dropChoice()), 1],
  ['is locked out', (app: App) => app.dispatch(actions.setUnlocked(false)), 1],
  ['chooses another company', (app: App) => choose(app, 3), 3],
])('whoever %s before a save has ended', async (_, act, employeeId) => {
  const app = await start()
  const endSave = save()
  choose(app, 2)
  await settle()
  // The open save holds the choice back: account 2 is wanted, but account 1 is still the one in
  // use.
  expect(app.getState().session).toMatchObject({ employeeId: 1, chosenEmployeeId: 2 })
  act(app)
  await endSave()
  await settle()
  expect(app.getState().session.employeeId).toBe(employeeId)
  // Dropping the choice or locking the app causes no navigation. Choosing account 3 instead gives
  // a single move, so the abandoned choice of 2 adds none.
  expect(app.moves).toEqual(employeeId === 1 ? [] : ['App'])
})

test('the own company, chosen again, is left alone until a save has ended', async () => {
  const app = await start()
  const endSave = save()
  choose(app, 1)
  await settle()
  expect(service.count('>whoAmI')).toBe(0)
  await endSave()
  await until(() => service.count('>whoAmI'))
  expect(app.moves).toEqual([])
})

test('an app closed during a switch starts with the account that is complete', async () => {
  const app = await start()
  // This promise never resolves, so the app is closed while the switch is still waiting for its
  // first answers.
  service.rules = [{ request: 'GET', until: new Promise(() => {}) }]
  app.dispatch(switchTo(2))
  // What close hands back is what the second start finds on the device.
  const restarted = await startApp(await app.close())
  expect(restarted.getState()).toMatchObject({
    session: { employeeId: 1, firstName: 'First 1' },
    encrypted: { sessionToken: 'session-1' },
    permissions: { hasCameraAccess: true },
  })
})

test('two accounts removed at once both go, however long their notifications take to end', async () => {
  const app = await start()
  const employeesSubscribed = { 2: { subscriptionId: 'a' }, 3: { subscriptionId: 'b' } }
  // Object.entries turns the employee ids into strings, so they are made numbers again for
  // setSubscription.
  Object.entries(employeesSubscribed).forEach(([id, { subscriptionId }]) =>
    app.dispatch(setSubscription(subscriptionId, Number(id))),
  )
  // Only one call to end a subscription fails. Both subscriptions must still disappear, and both
  // session tokens must be deleted.
  service.rules = [{ request: 'unregisterDevice', status: 500, times: 1 }]
  app.dispatch(actions.removeAccount(accounts[1]!))
  app.dispatch(actions.removeAccount(accounts[2]!))
  await until(() => !Object.keys(getEmployeesSubscribed(app.getState())).length)
  expect(ids(app)).toEqual([1])
  expect(service.count('DELETE token/session')).toBe(2)
})

test('what was still being read for the account before neither ends the switch nor fails', async () => {
  const app = await startApp(signedIn(accounts))
  const answers: (() => void)[] = []
  // Each call adds its resolver to the list, so answers[0] belongs to session-1 and answers[1] to
  // session-2.
  const slow = () => new Promise<void>(resolve => answers.push(resolve))
  service.rules = [
    { request: '>whoAmI', token: 'session-1', until: slow() },
    { request: '>whoAmI', token: 'session-2', until: slow(), status: 500 },
  ]
  app.dispatch(actions.requireAuthenticationFinish())
  await until(() => service.count('>whoAmI'))
  app.dispatch(switchTo(2))
  answers[0]!()
  await settle()
  // The late answer for account 1 has arrived by now, and the switch to 2 must go on waiting for
  // its own.
  expect(isSwitching(app)).toBe(true)
  answers[1]!()
  await until(() => !isSwitching(app))
  expect(active(app)).toEqual([1, 'session-1'])
  expect(app.getState().session.firstName).toBe('First 1')
})

test('a language that was just chosen outlasts an answer from before', async () => {
  const app = await start()
  let save = () => {}
  const saving = new Promise<void>(resolve => (save = resolve))
  service.rules = [{ request: 'PUT employee/preferences', until: saving }]
  const change = { selectedLanguage: 'en', previousLanguage: 'no' } as const
  const changing = app.dispatch(sessionThunks.requestChangeLanguage(change))
  await until(() => service.count('PUT employee/preferences'))
  // This reading ends while the save is still held back, so it brings the language from before the
  // change.
  await whoAmI()
  save()
  await changing
  expect(app.getState().session.language).toBe('en')
})

test('rights are read with one token to the end', async () => {
  const app = await startApp(signedIn(accounts))
  let answer = () => {}
  const slow = new Promise<void>(resolve => (answer = resolve))
  // If the reading begun for account 1 went on with the token of account 2, it would ask for
  // employee/1 and meet the 403. The message key at the end would then be set.
  service.rules = [
    { request: 'rightsInfo', token: 'session-1', until: slow },
    { request: 'GET employee/1', token: 'session-2', status: 403 },
  ]
  app.dispatch(actions.requireAuthenticationFinish())
  await until(() => service.count('rightsInfo'))
  app.dispatch(switchTo(2))
  await until(() => !isSwitching(app))
  answer()
  await settle()
  expect(app.getState().error.messageKey).toBeUndefined()
})
