import { act, renderHook } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { today } from '@/utils/dates'
import { daysAfter } from './dateKeys'
import { useTimesheetEntriesSuggestions, useTimesheetWeekEntries } from './entryHooks'
import { ACTIONS } from './store/actions'
import type { TimesheetEntry } from './store/records'

const { updateEntries } = ACTIONS

const entry = (date: string, activity: number) =>
  ({
    id: activity,
    date,
    hours: 1,
    activity: { id: activity, name: 'A' },
    timeClocks: [],
  }) as unknown as TimesheetEntry

const usual = (activity: number) => {
  const days = [-1, -2].map(offset => daysAfter(today(), offset))
  return updateEntries(Object.fromEntries(days.map(date => [date, [entry(date, activity)]])))
}

async function open<Result>(hook: () => Result) {
  const store = createTestStore()
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>
  const { result } = await renderHook(hook, { wrapper })
  return {
    result,
    dispatch: (action: Parameters<typeof store.dispatch>[0]) =>
      act(async () => void store.dispatch(action)),
  }
}

test('a day has its suggestions before it is swiped to', async () => {
  const tomorrow = daysAfter(today(), 1)
  const { result, dispatch } = await open(() => useTimesheetEntriesSuggestions(tomorrow))
  await dispatch(usual(1))
  expect(result.current).toMatchObject([{ activity: { id: 1 }, date: tomorrow }])
})

test('a week that is read again unchanged draws nothing anew', async () => {
  const days = [daysAfter(today(), -2), daysAfter(today(), -1)]
  const { result, dispatch } = await open(() => useTimesheetWeekEntries(days))
  await dispatch(usual(1))
  const before = result.current
  expect(before).toHaveLength(2)
  await dispatch(usual(1))
  expect(result.current).toBe(before)
})
