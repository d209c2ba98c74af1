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
