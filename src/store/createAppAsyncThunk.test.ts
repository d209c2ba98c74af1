import { createTestStore } from '@/testing/testStore'
import { createAppAsyncThunk } from './createAppAsyncThunk'

test.each<[string, number | null, string | undefined, string]>([
  ['that comes in time counts', 3, undefined, 'fulfilled'],
  ['of an employee who has signed out does not', 3, 'LOGOUT', 'rejected'],
  ['that was begun signed out does', null, 'LOGOUT', 'fulfilled'],
])('a result %s', async (_, employeeId, meanwhile, outcome) => {
  const { dispatch } = createTestStore({ session: { employeeId } })
  const read = createAppAsyncThunk('READ', async () => {
    if (meanwhile) dispatch({ type: meanwhile })
    return 1
  })
  expect(await dispatch(read())).toMatchObject({ type: `READ/${outcome}` })
})

describe('of runs that overlap', () => {
  type Trip = { id: number; answer: Promise<string> }
  const readTrip = async ({ answer }: Trip, tools: { dispatch: (action: object) => unknown }) => {
    const text = await answer
    tools.dispatch({ type: 'ON_ITS_WAY', text })
    return text
  }
  const late = (answer: string) =>
    new Promise<string>(resolve => setTimeout(() => resolve(answer), 10))
  const lateFailure = () => late('').then(() => Promise.reject(new Error('Too late')))

  test.each([
    ['the newest alone is heard', { newest: true }, 1, late, ['new']],
    ['an older one fails unheard', { newest: true }, 1, lateFailure, ['new']],
    ['of two records both are', { newest: ({ id }: Trip) => id }, 2, late, ['new', 'old']],
    ['of one record the newest is', { newest: ({ id }: Trip) => id }, 1, late, ['new']],
    ['all are, where it was not asked for', {}, 1, late, ['new', 'old']],
  ] as const)('%s', async (_, options, id, answerLate, heard) => {
    const { dispatch, actions } = createTestStore()
    const request = createAppAsyncThunk('TRIP', readTrip, options)
    const older = dispatch(request({ id: 1, answer: answerLate('old') }))
    const newer = dispatch(request({ id, answer: Promise.resolve('new') }))

    expect(await newer.unwrap()).toBe('new')
    expect((await older).meta.requestStatus).toBe(heard.length > 1 ? 'fulfilled' : 'rejected')
    expect(actions.filter(({ type }) => type !== 'TRIP/pending')).toMatchObject(
      heard.flatMap(text => [
        { type: 'ON_ITS_WAY', text },
        { type: 'TRIP/fulfilled', payload: text },
      ]),
    )
  })
})
