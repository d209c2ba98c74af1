import { delay, put } from 'typed-redux-saga'
import { createTestStore } from '@/testing/testStore'
import { report } from '../platform/crashReports'
import { forCompany, onDebounced, onEvery, onLatest, onLeading, runAction } from './watch'

jest.mock('../platform/crashReports')

const save = (text: string) => ({ type: 'SAVE', text })
const saved = (text: string) => ({ type: 'SAVED', text })

/** Saves after 10 ms; "bad" throws and "refused" tells that it failed. */
function* worker({ text }: ReturnType<typeof save>) {
  yield* delay(10)
  if (text === 'bad') throw new Error(text)
  if (text === 'refused') return false
  yield* put(saved(text))
  return undefined
}

function watch(bind: typeof onEvery) {
  const { actions } = createTestStore({}, function* () {
    yield* bind('SAVE', worker)
  })
  return () => actions.filter(({ type }) => type === 'SAVED')
}

test.each([
  ['every action runs', onEvery, [true, true], ['a', 'b']],
  ['the newest run wins', onLatest, [false, true], ['b']],
  ['the first run wins', onLeading, [true, false], ['a']],
  [
    'the last of a burst runs',
    (types: string | string[], run: typeof worker) => onDebounced(5, types, run),
    [false, true],
    ['b'],
  ],
] as const)('%s, and each waiting form hears of its own save', async (_, bind, outcomes, texts) => {
  const done = watch(bind as typeof onEvery)
  expect(await Promise.all([runAction(save('a')), runAction(save('b'))])).toEqual(outcomes)
  expect(done()).toMatchObject(texts.map(text => ({ text })))
})

test('a failure ends its run alone', async () => {
  const done = watch(onEvery)
  expect(await Promise.all(['bad', 'refused', 'good'].map(text => runAction(save(text))))).toEqual([
    false,
    false,
    true,
  ])
  expect(report).toHaveBeenCalledTimes(1)
  expect(await runAction(save('later'))).toBe(true)
  expect(done()).toHaveLength(2)
})

test("a company's runs end when the user leaves it, and the next company's are heard", async () => {
  const { dispatch, actions } = createTestStore(
    {},
    forCompany(function* () {
      yield* onEvery('SAVE', worker)
    }),
  )
  const former = runAction(save('former'))
  dispatch({ type: 'LOGOUT' })
  expect(await former).toBe(false)
  expect(await runAction(save('next'))).toBe(true)
  expect(actions.filter(({ type }) => type === 'SAVED')).toMatchObject([{ text: 'next' }])
})
