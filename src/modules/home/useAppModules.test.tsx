import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { functionsApi } from '@/api/functionsApi'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import { createTestStore } from '@/testing/testStore'
import { useAppModules } from './useAppModules'

let mockIsFocused = true
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => mockIsFocused,
  useRoute: () => ({ key: 'Home', name: 'Home' }),
}))

type Answer = (body: object) => void

/** The list on the home screen of employee 1; every request waits to be answered by hand. */
async function setUp() {
  const store = createTestStore({ session: { employeeId: 1 } })
  const answers: Answer[] = []
  jest
    .spyOn(functionsApi, 'post')
    .mockImplementation(() => new Promise(resolve => answers.push(resolve as Answer)))
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>{children}</Provider>
  )
  const { result, rerender } = await renderHook(useAppModules, { wrapper })
  return { store, answers, result, rerender }
}

test('an answer for the employee of before is not shown to the next', async () => {
  const { store, answers, result } = await setUp()
  await act(async () => {
    store.dispatch({
      type: 'SWITCH_ACCOUNTS',
      account: { employee: { id: 2 }, company: { id: 20 } },
    })
  })
  expect(answers).toHaveLength(2)

  await act(async () => answers[1]!({ invoice: 2 }))
  await act(async () => answers[0]!({ invoice: 1 }))
  expect(result.current).toEqual([false, { invoice: 2 }])
})

test('hours are counted again after a change, and so is everything when the screen comes back', async () => {
  const { store, answers, result, rerender } = await setUp()
  await act(async () => answers[0]!({ timesheet: 1 }))

  // A clock was stopped, and its day was never read.
  await act(async () => {
    store.dispatch(ACTIONS.updateEntries({}))
  })
  expect(answers).toHaveLength(2)
  // The old number is gone from the card until the new one is here.
  expect(result.current[0]).toBe(true)

  mockIsFocused = false
  await rerender(undefined)
  mockIsFocused = true
  await rerender(undefined)
  expect(answers).toHaveLength(3)
})
