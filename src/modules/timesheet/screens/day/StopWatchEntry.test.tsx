import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { today } from '@/utils/dates'
import { ACTIONS } from '../../store/actions'
import { StopWatchEntry } from './StopWatchEntry'

const date = today()
const work = { project: { id: 2, displayName: 'House' }, activity: { id: 1, name: 'Work' } }
const clock = {
  id: 8,
  timeStart: `${date}T07:00:00`,
  timeStop: `${date}T11:00:00`,
  lunchBreakDuration: 0.5,
}
const logged = { ...work, id: 7, date, hours: 3.5, comment: '', locked: false, timeClocks: [clock] }

test.each([
  ['with its lunch break', 0.5, []],
  ['without another lunch break once the day has it', 0, [logged]],
])('suggested work is clocked %s', async (_, lunchBreakDuration, entries) => {
  const store = createTestStore({
    session: { employeeId: 101, language: 'en' },
    timesheet: { entries: { [date]: entries } },
    timesheetSettings: { 101: { isDeductLunchBreak: true } },
    timesheetCompanySettings: { timeClock: true },
  })
  await render(
    <Provider store={store}>
      <StopWatchEntry value={{ ...work, id: 0, date }} isSuggestions />
    </Provider>,
  )
  await fireEvent.press(screen.getByRole('button', { name: 'Start time clock' }))
  const started = store.actions.find(ACTIONS.startStopWatch.match)
  expect(started?.payload).toMatchObject({ lunchBreakDuration })
})
