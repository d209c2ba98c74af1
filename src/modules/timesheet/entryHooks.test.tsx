import { act, renderHook } from '@testing-library/react-native'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { createTestStore } from '@/store/testStore'
import { daysAfter, today } from './dateKeys'
import { useTimesheetEntriesSuggestions, useTimesheetWeekEntries } from './entryHooks'
import { ACTIONS } from './store/actions'
import type { TimesheetEntry } from './store/records'

const { updateCalendarInfo, updateEntries } = ACTIONS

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

test('a day that is swiped away keeps its suggestions until it is chosen again', async () => {
  const { result, dispatch } = await open(() => useTimesheetEntriesSuggestions(today()))
  const suggested = () => result.current.map(({ activity }) => activity.id)
  await dispatch(usual(1))
  expect(suggested()).toEqual([1])
  await dispatch(updateCalendarInfo({ date: daysAfter(today(), 1) }))
  await dispatch(usual(2))
  expect(suggested()).toEqual([1])
  await dispatch(updateCalendarInfo({ date: today() }))
  expect(suggested()).toEqual([2])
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
