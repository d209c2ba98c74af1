/*
 * Runs the reading, migrating and merging of stored records against a real store. Each test seeds
 * text under the storage keys, calls start and then checks the state, the reports, or what lies on
 * the device afterwards. The storage and the key store entry are shared and no hook here empties
 * them, so a test that depends on an absent record removes it first. The last test cuts every
 * field out of the stored slices in turn and reads what is left.
 */
import { readdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { configureStore } from '@reduxjs/toolkit'
import { persistReducer, persistStore } from 'redux-persist'
import { homeActions } from '@/modules/home/store/homeActions'
import { addUserSettingsIfMissing } from '@/modules/profile/store/settingsActions'
import { INITIAL_TIMESHEET_USER_SETTINGS } from '@/modules/timesheet/store/timesheetSettingsReducer'
import { report } from '@/platform/crashReports'
import { readKeyStore, writeKeyStore } from '@/platform/keyStore'
import { storage } from '@/platform/storage'
import { wholeReducer } from '@/testing/wholeReducer'
import { setStoreHandle } from './handle'
import { rootPersistence } from './rootPersistence'
import type { RootState } from './rootReducer'
import { addUserHistoryIfMissing } from './searchHistoryActions'
import { seenFlagsActions } from './seenFlagsSlice'
import { without } from './without'

// An automatic mock, so that the tests can count its calls: none means that nothing was logged as
// a failure.
jest.mock('@/platform/crashReports')
// With the ordinary storage in its place, a record that goes through the sealed one can be seeded
// and read back through `storage`.
jest.mock('@/platform/sealedStorage', () => ({
  sealedStorage: jest.requireActual('@/platform/storage').storage,
}))
jest.mock('@/platform/keyStore', () => {
  // Declared inside the factory because Jest lifts the mock above the imports, before any outer
  // variable has a value. What one test writes here is still there in the next.
  let entry: string | null = null
  return {
    readKeyStore: jest.fn(() => Promise.resolve(entry)),
    writeKeyStore: jest.fn((text: string) => {
      entry = text
      return Promise.resolve()
    }),
  }
})

type Slices = Record<string, unknown>

/**
 * Follows redux-persist's layout, in which each slice is a JSON text inside the JSON record: a
 * camera slice is stored as the string '{"isMultipleMode":true}'. Without a version there is no
 * _persist entry, and createMigrate then counts from -1 and runs every step from 0 on.
 */
const write = (slices: Slices, version?: number) =>
  storage.setItem(
    'persist:root',
    JSON.stringify({
      ...Object.fromEntries(
        Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]),
      ),
      ...(version !== undefined && { _persist: JSON.stringify({ version, rehydrated: true }) }),
    }),
  )

/** Starts the app's state from what the device holds. */
async function start() {
  const store = configureStore({
    reducer: persistReducer(rootPersistence, wholeReducer()),
    // redux-persist's own actions carry functions, which the serializable check would warn about.
    middleware: getDefault => getDefault({ immutableCheck: false, serializableCheck: false }),
  })
  // Comes before persistStore begins to read: until then getState and dispatch of the handle
  // throw, and the logger is among the modules that may use them.
  setStoreHandle(store)
  const persistor = persistStore(store)
  // bootstrapped turns true once every registered record has been rehydrated. The direct call of
  // check covers the case that this came before the subscription; a repeated resolve does nothing.
  await new Promise<void>(resolve => {
    const check = () => persistor.getState().bootstrapped && resolve()
    persistor.subscribe(check)
    check()
  })
  return { store, persistor }
}

beforeEach(() => jest.mocked(report).mockClear())

// Steps 6 to 11 run: 6 and 7 set the feedback flag back to false, 8 adds infoFLows and 9 removes
// it, 10 adds infoFlows and 11 gives its flag a count. Step 4 is not repeated, or the products
// already kept by wholesaler would be replaced by an empty list.
test('a record of version 5 gets the flags and lists of today', async () => {
  const seenFlags = { timesheetGridInfoSeen: true, isAppMessageSeen: ['m1'] }
  const users = { 3: { projects: [{ id: 1 }], products: { 0: [{ id: 2 }] } } }
  await write(
    { seenFlags, searchHistory: { users }, myReviewfeedback: { isFeedbackFormSubmited: true } },
    5,
  )
  const { store } = await start()
  const state = store.getState()
  expect(state.seenFlags).toEqual({
    ...seenFlags,
    infoFlows: { isMyAccessOverviewSeen: { count: 0, isSeen: false } },
  })
  expect(state.myReviewfeedback).toEqual({ isFeedbackFormSubmited: false })
  expect(state.searchHistory.users).toEqual(users)
  expect(report).not.toHaveBeenCalled()
})

// Only step 11 runs, and turns the bare true into { count: 0, isSeen: true }.
test('a record of version 10 keeps that the access overview was seen', async () => {
  await write({ seenFlags: { infoFlows: { isMyAccessOverviewSeen: true } } }, 10)
  const { store } = await start()
  expect(store.getState().seenFlags.infoFlows).toEqual({
    isMyAccessOverviewSeen: { count: 0, isSeen: true },
  })
})

// All steps run. The date survives step 5 only where Platform.OS is 'ios', so the test counts on
// that platform; `other` is dropped because the step builds the slice anew.
test('a record from before versions: the session moves out, its secrets into the key store', async () => {
  await writeKeyStore('1234')
  const secrets = { sessionToken: 's', employeeToken: 'e', myAccounts: [{ employee: { id: 3 } }] }
  await write({
    session: { employeeId: 3, language: 'en', ...secrets },
    timesheetSettings: { 3: { isUsingTimeGrid: true } },
    searchHistory: { users: { 3: { products: [{ id: 1 }] }, 4: {} } },
    feedback: { lastFeedbackDate: '2020-01-01', other: 1 },
  })
  const { store, persistor } = await start()
  const state = store.getState()
  // Complete by now, because migrate waits for credentialsCopied before the state is restored.
  expect(JSON.parse((await readKeyStore()) ?? '')).toEqual({ pincode: '1234', session: secrets })
  expect(state.session).toMatchObject({ employeeId: 3, language: 'en', isLoggedIn: true })
  expect(state.timesheetSettings).toMatchObject({ 3: { isUsingTimeGrid: false } })
  expect(state.searchHistory.users).toEqual({
    3: { products: { 0: [{ id: 1 }] } },
    4: { products: { 0: [] } },
  })
  expect(state.feedback).toEqual({
    lastFeedbackDate: '2020-01-01',
    isGoogleReviewSeen: false,
    isGoogleReviewVisible: false,
  })

  // restore puts the session into the state without running the session's reducer, and
  // redux-persist writes a record only after its reducer has returned a changed state. So an
  // action has to pass before the session's record can hold these fields.
  store.dispatch({ type: 'SESSION:BOOTSTRAP_APP_DONE' })
  await persistor.flush()
  await new Promise(resolve => setTimeout(resolve, 50))
  // Each field is serialised by itself, hence '3' and 'true' as strings.
  expect(JSON.parse((await storage.getItem('persist:session')) ?? '{}')).toMatchObject({
    employeeId: '3',
    isLoggedIn: 'true',
  })
  for (const name of ['persist:root', 'persist:session'])
    expect(await storage.getItem(name)).not.toContain('sessionToken')
})

test('a session of old that lists no accounts stays signed in', async () => {
  // The test before left a session record with employee 3; without it, 8 can only come from the
  // root record.
  await storage.removeItem('persist:session')
  await write({ session: { employeeId: 8, sessionToken: 's' } })
  const { store } = await start()
  expect(store.getState().session).toMatchObject({ employeeId: 8, isLoggedIn: true })
  expect(report).not.toHaveBeenCalled()
})

// Version 3 makes step 4 run. The first text already fails in readSlices, so the step finds no
// slice; the second parses, but Object.entries(null) throws inside the step and `change` catches
// it. Either way there is one report and the camera keeps its value.
test.each([
  ['that is no JSON', '{"theme":'],
  ['that a step can’t change', JSON.stringify({ users: null })],
])('a slice %s starts afresh, and only that one', async (_, searchHistory) => {
  await storage.setItem(
    'persist:root',
    JSON.stringify({
      searchHistory,
      camera: JSON.stringify({ isMultipleMode: true }),
      _persist: JSON.stringify({ version: 3, rehydrated: true }),
    }),
  )
  const { store } = await start()
  expect(store.getState().searchHistory).toEqual({ users: {} })
  expect(store.getState().camera.isMultipleMode).toBe(true)
  expect(report).toHaveBeenCalledTimes(1)
})

// With a timeout of 0 no timer ends the wait, so start returns only because the failed read is
// turned into undefined, which leaves the fresh state.
test('a storage that doesn’t answer leaves nobody at the loading screen', async () => {
  const getItem = jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('disk'))
  const { store } = await start()
  expect(store.getState().camera.isMultipleMode).toBe(false)
  getItem.mockRestore()
})

test.each(['persist:session', 'persist:root'])(
  'a record %s that says the app is unlocked opens nothing',
  async name => {
    const session = { employeeId: 3, isLoggedIn: true, isUnlocked: true }
    // Both records are cleared, so that the session can come from the named one alone.
    await storage.removeItem('persist:session')
    await write({})
    const record = name === 'persist:root' ? { session } : session
    await storage.setItem(
      name,
      JSON.stringify({
        ...Object.fromEntries(
          Object.entries(record).map(([key, value]) => [key, JSON.stringify(value)]),
        ),
        _persist: JSON.stringify({ version: name === 'persist:root' ? 11 : -1, rehydrated: true }),
      }),
    )
    const { store } = await start()
    expect(store.getState().session).toMatchObject({ employeeId: 3, isUnlocked: false })
  },
)

type Tree = { [name: string]: unknown }
/**
 * Lists count as single values, so a path never leads into their elements.
 */
const isTree = (value: unknown): value is Tree =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Every member of a record, and those that lie in it. */
const pathsIn = (record: Tree): string[][] =>
  Object.entries(record).flatMap(([name, value]) => [
    [name],
    ...(isTree(value) ? pathsIn(value).map(path => [name, ...path]) : []),
  ])

/**
 * Copies the records along the path and leaves the original whole for the next cut: { a: { b: 1,
 * c: 2 } } without a.b gives { a: { c: 2 } }.
 */
const cut = (record: Tree, [name = '', ...rest]: string[]): Tree =>
  rest.length ? { ...record, [name]: cut(record[name] as Tree, rest) } : without(record, name)

/** What reads the state, in every feature: a function that takes it alone. */
const readers = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(file => /store.*(Selectors|Reducer|Slice)\.ts$/.test(file))
  .flatMap(file => Object.entries(jest.requireActual<Tree>(resolve('src', file))))
  .filter(([name, reader]) => /^(select|get)|Selector$/.test(name) && typeof reader === 'function')
  .map(([name, reader]) => [name, reader as (state: RootState) => unknown] as const)

/** What every start does with the state. */
const begin = ({ dispatch }: Awaited<ReturnType<typeof start>>['store']) => {
  // 3 is the employee of the stored session and timesheet settings below.
  dispatch(addUserSettingsIfMissing(3))
  dispatch(addUserHistoryIfMissing(3))
  dispatch(homeActions.setSupportedModulesCount(5, 3))
  dispatch(seenFlagsActions.increaseIsMyAccessOverviewSeenCount())
}

test('slices that were stored without some field of today are read all the same', async () => {
  const session = { employeeId: 3, sessionToken: 's' }
  await storage.removeItem('persist:session')
  await write({ session, timesheetSettings: { 3: INITIAL_TIMESHEET_USER_SETTINGS } })
  const { store } = await start()
  // Fills in what a start adds, so that those fields are among the ones cut out below.
  begin(store)
  const whole: Tree = { ...store.getState() }

  const failures: string[] = []
  for (const slice of rootPersistence.whitelist ?? []) {
    for (const path of pathsIn(whole[slice] as Tree)) {
      const attempt = (name: string, work: () => void) => {
        try {
          work()
        } catch (failure) {
          failures.push(`${name} without ${slice}.${path.join('.')}: ${String(failure)}`)
        }
      }
      // Stored with the current version, so that no migration step fills the gap.
      await write({ session, [slice]: cut(whole[slice] as Tree, path) }, rootPersistence.version)
      const { store: restored } = await start()
      const state = restored.getState()
      // The readers go first, because the actions of begin may add the missing field again.
      for (const [name, read] of readers) attempt(name, () => read(state))
      attempt('the start', () => begin(restored))
    }
  }
  // Failures are gathered and compared at the end, so one run names every reader and path that
  // broke.
  expect(failures).toEqual([])
})
