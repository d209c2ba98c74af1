import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Provider } from 'react-redux'
import { call, put } from 'typed-redux-saga'
import { updateHistory, updateTimesheetActivitiesHistory } from '@/store/searchHistoryActions'
import { toastActions } from '@/store/toastSlice'
import { onEvery } from '@/store/watch'
import { createTestStore } from '@/testing/testStore'
import { ACTIONS } from '../store/actions'
import type { TimesheetEntry } from '../store/records'
import { EditEntryModal } from './EditEntryModal'

const DAY = '2025-03-12'
const WEEK = { id: 1, year: 2025, week: 11, completed: false, approved: false }

type Options = Partial<ComponentProps<typeof EditEntryModal>> & {
  /** The first reading of a week fails. */
  isUnreadAtFirst?: boolean
  /** What the week holds. */
  entries?: TimesheetEntry[]
}

/** The form over a service that answers when the test says so. */
async function open({ isUnreadAtFirst, entries, ...props }: Options = {}) {
  let isLineOut = isUnreadAtFirst
  const answers: ((succeeded: boolean) => void)[] = []
  const answer = () => new Promise<boolean>(resolve => answers.push(resolve))
  const store = createTestStore(
    {
      session: { employeeId: 101, language: 'en' },
      timesheet: { activitiesWrapper: { values: [{ id: 1, name: 'Work' }], fetching: false } },
      timesheetCompanySettings: { defaultProjectActivity: { id: 1 } },
      permissions: { projectEnabled: true },
    },
    function* () {
      yield* onEvery(ACTIONS.createOrUpdateEntry, function* () {
        return yield* call(answer)
      })
      // Whatever is asked for, the service brings the week of that day alone.
      yield* onEvery(ACTIONS.requestWeeks, function* () {
        if (isLineOut) return (isLineOut = false)
        yield* put(ACTIONS.requestWeeksDone([WEEK], entries))
        return true
      })
    },
  )
  const onClose = jest.fn()
  const sheet = (isVisible: boolean, currentDate = DAY) => (
    <Provider store={store}>
      <EditEntryModal
        isVisible={isVisible}
        currentDate={currentDate}
        onClose={onClose}
        {...props}
      />
    </Provider>
  )
  await render(sheet(true))
  return {
    store,
    onClose,
    show: (isVisible: boolean, date?: string) => screen.rerender(sheet(isVisible, date)),
    finishSave: (succeeded: boolean) => act(async () => answers.shift()?.(succeeded)),
    waiting: answers,
  }
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test('a refused save keeps the form, and only the next press sends it again', async () => {
  const { onClose, finishSave, waiting } = await open()
  await press('7h 30m')
  await press('Save')
  await press('Save')
  expect(waiting).toHaveLength(1)
  await finishSave(false)
  expect(onClose).not.toHaveBeenCalled()
  expect(screen.getAllByLabelText('Hours').at(-1)?.props.value).toBe('07')

  await press('Save')
  expect(waiting).toHaveLength(1)
  await finishSave(true)
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a save that ends late leaves the next form open', async () => {
  const { onClose, show, finishSave } = await open()
  await press('1h')
  await press('Save')
  await show(false)
  await show(true)
  expect(screen.getAllByLabelText('Hours').at(-1)?.props.value).toBe('00')
  await finishSave(true)
  expect(onClose).not.toHaveBeenCalled()
})

test.each([
  ['typed before the night stay on their day', true, DAY],
  ['typed only after it are of the day that shows then', false, '2025-03-13'],
])('hours in a form that was open over night: %s', async (_, isTypedBefore, date) => {
  const { store, show } = await open()
  if (isTypedBefore) await press('8h')
  await show(true, '2025-03-13')
  if (!isTypedBefore) await press('8h')
  await press('Save')
  const sent = store.actions.find(ACTIONS.createOrUpdateEntry.match)
  expect(sent?.payload.timesheetEntry).toMatchObject({ hours: 8, date })
})

test('what hours are logged on stays, whatever others read and log meanwhile', async () => {
  const { store } = await open()
  const { requestActivities, requestActivitiesDone, resetTimesheet } = ACTIONS
  await press('1h')
  const others = [
    [resetTimesheet()],
    [requestActivities(2001, DAY), requestActivitiesDone([{ id: 2, name: 'Roofing' }])],
    [updateTimesheetActivitiesHistory({ id: 3, name: 'Course' }, 0, 101)],
    [updateHistory({ id: 2001, displayName: 'Roof' }, 'timesheetProjects', 101)],
  ]
  for (const actions of others) {
    await act(async () => actions.forEach(store.dispatch))
    expect(screen.getByRole('button', { name: /^Activity/ })).toHaveTextContent(/^Activity.*Work/)
    expect(screen.getByRole('button', { name: /^Project/ })).toHaveTextContent(/Internal activity/)
  }
})

test.each([
  ['on a Sunday, whose next day is unread', { currentDate: '2025-03-16' }],
  ['in a project, where the save reads the day', { isFromProjectModule: true }],
  ['on a day that could not be read at first', { isUnreadAtFirst: true }],
  ['from a suggestion', { editing: { id: 0, activity: { id: 1, name: 'Work' }, date: DAY } }],
])('hours that were saved unheard are known to the next try: %s', async (_, props) => {
  const { store, finishSave } = await open(props)
  await act(async () => store.dispatch(ACTIONS.setLoggingMethod(101, false)))
  await press('1h')
  await press('Save')
  await act(async () => store.dispatch(toastActions.setNetworkOut()))
  await finishSave(false)
  await press('8h')
  await press('Save')
  const next = store.actions.filter(ACTIONS.createOrUpdateEntry.match).at(-1)
  expect(next?.payload.unheard).toMatchObject([{ item: { hours: 1 }, known: [] }])
})

test('hours that could not be moved are still the same, though the app was locked meanwhile', async () => {
  const editing = { id: 9, date: DAY, activity: { id: 2, name: 'Roofing' }, hours: 4 }
  const entries = [{ ...editing, locked: false, timeClocks: [] }]
  const { store, finishSave } = await open({ isFromProjectModule: true, editing, entries })
  await act(async () => store.dispatch(ACTIONS.requestWeeksDone([WEEK], entries)))
  await fireEvent.press(screen.getByRole('button', { name: /^Activity/ }))
  await act(async () => store.dispatch(ACTIONS.requestActivitiesDone([{ id: 1, name: 'Work' }])))
  await fireEvent.press(screen.getByText('Work', { includeHiddenElements: true }))
  await press('Save')
  await act(async () => store.dispatch(ACTIONS.resetTimesheet()))
  await finishSave(false)
  await press('Save')
  const sent = store.actions.filter(ACTIONS.createOrUpdateEntry.match)
  expect(sent.map(({ payload }) => payload.timesheetEntry.id)).toEqual([9, 9])
})

test('hours that may have been moved unheard can be moved back', async () => {
  const editing = { id: 9, date: DAY, activity: { id: 2, name: 'Roofing' }, hours: 4 }
  const entries = [{ ...editing, locked: false, timeClocks: [] }]
  const { store, finishSave } = await open({ editing, entries })
  const choose = async (name: string) => {
    await fireEvent.press(screen.getByRole('button', { name: /^Activity/ }))
    const activities = [{ id: 1, name: 'Work' }, editing.activity]
    await act(async () => store.dispatch(ACTIONS.requestActivitiesDone(activities)))
    await fireEvent.press(screen.getByText(name, { includeHiddenElements: true }))
  }
  await choose('Work')
  await press('Save')
  await act(async () => store.dispatch(toastActions.setNetworkOut()))
  await finishSave(false)
  await choose('Roofing')
  await press('Save')
  const sent = store.actions.filter(ACTIONS.createOrUpdateEntry.match)
  expect(sent[1]?.payload).toMatchObject({
    timesheetEntry: { id: 9, activity: { id: 2 } },
    isChangingProjectOrActivity: false,
    unheard: [{ item: { activity: { id: 1 } } }],
  })
})

test.each([
  { isFromProjectModule: true, start: '06', lunchBreakDuration: 0 },
  { isUnreadAtFirst: true, start: '06', lunchBreakDuration: 0 },
  // An unheard save has left the very clock that is sent once more.
  { isFromProjectModule: true, start: '08', lunchBreakDuration: 0.5 },
])(
  'a clock leaves the comment of a day that is read by its save, and has no second lunch break: %j',
  async ({ start, lunchBreakDuration, ...props }) => {
    const logged = { id: 9, date: DAY, activity: { id: 1, name: 'Work' }, comment: 'Roof' }
    const times = { timeStart: `${DAY}T${start}:00:00`, timeStop: `${DAY}T09:00:00` }
    const timeClocks = [{ id: 8, ...times, lunchBreakDuration: 0.5 }]
    const entries = [{ ...logged, hours: 0.5, locked: false, timeClocks }]
    const { store } = await open({ ...props, entries })
    await act(async () => {
      store.dispatch(ACTIONS.setLoggingMethod(101, true))
      store.dispatch(ACTIONS.setTimeGrid(101, true))
      store.dispatch(ACTIONS.setIsDeductLunchBreak(101, true))
    })
    await press('Save')
    const sent = store.actions.find(ACTIONS.createOrUpdateEntry.match)
    expect(sent?.payload.timesheetEntry).toMatchObject({
      isTimeClock: true,
      comment: 'Roof',
      lunchBreakDuration,
    })
  },
)

test.each([
  ['the suggested activity', { id: 1, name: 'Work' }],
  ['an activity that was chosen after them', { id: 2, name: 'Roofing' }],
])('typed hours stay when the day turns out to have a clock of %s', async (_, activity) => {
  const logged = { id: 9, date: DAY, activity, hours: 1, locked: false }
  const timeClocks = [{ id: 8, timeStart: `${DAY}T06:00:00`, timeStop: `${DAY}T07:00:00` }]
  const { store } = await open({ isUnreadAtFirst: true })
  await act(async () => {
    store.dispatch(ACTIONS.setLoggingMethod(101, false))
    store.dispatch(ACTIONS.setTimeGrid(101, true))
  })
  await press('8h')
  if (activity.name !== 'Work') {
    await fireEvent.press(screen.getByRole('button', { name: /^Activity/ }))
    await act(async () => store.dispatch(ACTIONS.requestActivitiesDone([activity])))
    await fireEvent.press(screen.getByText(activity.name, { includeHiddenElements: true }))
  }
  await act(async () =>
    store.dispatch(ACTIONS.requestWeeksDone([WEEK], [{ ...logged, timeClocks }])),
  )
  await press('Save')
  const sent = store.actions.find(ACTIONS.createOrUpdateEntry.match)
  const work = { isTimeClock: false, hours: 8, activity }
  expect(sent?.payload.timesheetEntry).toMatchObject(work)
})
