import { delay, put } from 'typed-redux-saga'
import { createTestStore } from '@/testing/testStore'
import { report } from '../platform/crashReports'
import { defineAction } from './defineAction'
import { forCompany, onDebounced, onEvery, onLatest, onLeading, runAction } from './watch'

jest.mock('../platform/crashReports')

const save = defineAction('SAVE', (text: string) => ({ text }))
const saved = defineAction('SAVED', (text: string) => ({ text }))
const remove = defineAction('REMOVE', (id: number) => ({ id }))

/** Saves after 10 ms; "bad" throws and "refused" tells that it failed. */
function* worker({ text }: ReturnType<typeof save>) {
  yield* delay(10)
  if (text === 'bad') throw new Error(text)
  if (text === 'refused') return false
  yield* put(saved(text))
  return undefined
}

// @ts-expect-error -- A worker has to take the action that it answers; the compiler tests it here.
onEvery(remove, worker)
// @ts-expect-error -- And every one of several.
onDebounced(5, [save, remove], worker)

function watch(bind: (creator: typeof save, run: typeof worker) => ReturnType<typeof onEvery>) {
  const { actions } = createTestStore({}, function* () {
    yield* bind(save, worker)
  })
  return () => actions.filter(({ type }) => type === 'SAVED')
}

test.each([
  ['every action runs', onEvery, [true, true], ['a', 'b']],
  ['the newest run wins', onLatest, [false, true], ['b']],
  ['the first run wins', onLeading, [true, false], ['a']],
  [
    'the last of a burst runs',
    (creator: typeof save, run: typeof worker) => onDebounced(5, creator, run),
    [false, true],
    ['b'],
  ],
] as const)('%s, and each waiting form hears of its own save', async (_, bind, outcomes, texts) => {
  const done = watch(bind)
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
      yield* onEvery(save, worker)
    }),
  )
  const former = runAction(save('former'))
  dispatch({ type: 'LOGOUT' })
  expect(await former).toBe(false)
  expect(await runAction(save('next'))).toBe(true)
  expect(actions.filter(({ type }) => type === 'SAVED')).toMatchObject([{ text: 'next' }])
})
