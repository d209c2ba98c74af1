import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { put } from 'typed-redux-saga'
import { toastActions } from '@/store/toastSlice'
import { onEvery } from '@/store/watch'
import { createTestStore } from '@/testing/testStore'
import { ACTIONS } from '../store/actions'
import { OvertimeModal } from './OvertimeModal'

const DAY = '2025-03-12'
const WEEK = { id: 1, year: 2025, week: 11, completed: false, approved: false }
const overtime = { id: 7, name: 'Overtime 50%' }

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const type = (hours: string) => fireEvent.changeText(screen.getByLabelText('Hours'), hours)

// The labels' animations take no part.
beforeAll(() => jest.useFakeTimers())
afterAll(() => jest.useRealTimers())

test('overtime that was saved unheard on a day that was still unread is known to the next try', async () => {
  let isLineOut = true
  const store = createTestStore(
    {
      session: { employeeId: 101, language: 'en' },
      timesheet: { salaryTypesWrapper: { values: [overtime], fetching: false } },
    },
    function* () {
      yield* onEvery(ACTIONS.requestWeeks, function* () {
        if (isLineOut) return (isLineOut = false)
        yield* put(ACTIONS.requestWeeksDone([WEEK]))
        yield* put(ACTIONS.requestSalaryTypeSpecificationsDone({ [DAY]: [] }))
        return true
      })
      yield* onEvery(ACTIONS.createSalaryTypeSpecification, function* () {
        yield* put(toastActions.setNetworkOut())
        return false
      })
    },
  )
  await render(
    <Provider store={store}>
      <OvertimeModal isVisible currentDate={DAY} onClose={jest.fn()} />
    </Provider>,
  )
  await fireEvent.press(screen.getByTestId('searchable_select_touchable'))
  await fireEvent.press(screen.getByTestId(/^SelectItem/, { includeHiddenElements: true }))
  for (const hours of ['1', '2']) {
    await type(hours)
    await press('Save')
    await act(async () => {})
  }
  const next = store.actions.filter(ACTIONS.createSalaryTypeSpecification.match).at(-1)
  expect(next?.payload).toMatchObject({ count: 2, unheard: [{ item: { count: 1 }, known: [] }] })
})

test.each([
  ['begun before the night stays on its day', true, DAY],
  ['begun only after it is of the day that shows then', false, '2025-03-13'],
])('overtime in a form that was open over night: %s', async (_, isBegunBefore, date) => {
  const store = createTestStore({
    session: { employeeId: 101, language: 'en' },
    timesheet: { salaryTypesWrapper: { values: [overtime], fetching: false } },
  })
  await act(async () =>
    store.dispatch(ACTIONS.requestSalaryTypeSpecificationsDone({ [DAY]: [], '2025-03-13': [] })),
  )
  const sheet = (currentDate: string) => (
    <Provider store={store}>
      <OvertimeModal isVisible currentDate={currentDate} onClose={jest.fn()} />
    </Provider>
  )
  await render(sheet(DAY))
  if (isBegunBefore) await type('2')
  await screen.rerender(sheet('2025-03-13'))
  await fireEvent.press(screen.getByTestId('searchable_select_touchable'))
  await fireEvent.press(screen.getByTestId(/^SelectItem/, { includeHiddenElements: true }))
  await type('2')
  await press('Save')
  const sent = store.actions.find(ACTIONS.createSalaryTypeSpecification.match)
  expect(sent?.payload).toMatchObject({ count: 2, date })
})

test('overtime that may have been changed unheard can be changed back', async () => {
  const store = createTestStore({ session: { employeeId: 101, language: 'en' } }, function* () {
    yield* onEvery(ACTIONS.updateSalaryTypeSpecification, function* () {
      yield* put(toastActions.setNetworkOut())
      return false
    })
  })
  const editing = [{ id: 9, date: DAY, salaryType: overtime, count: 2 }]
  await render(
    <Provider store={store}>
      <OvertimeModal isVisible editing={editing} currentDate={DAY} onClose={jest.fn()} />
    </Provider>,
  )
  for (const hours of ['8', '2']) {
    await type(hours)
    await press('Save')
    await act(async () => {})
  }
  const sent = store.actions.filter(ACTIONS.updateSalaryTypeSpecification.match)
  expect(sent.map(({ payload }) => payload.overtimeEntries[0]?.count)).toEqual([8, 2])
})
