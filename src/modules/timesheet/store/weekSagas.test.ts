import { dispatch } from '@/store/handle'
import { runAction } from '@/store/watch'
import { openTimesheet, service, TODAY } from '@/testing/testTimesheet'
import { ACTIONS } from './actions'
import {
  getMonths,
  getStateTimesheetEntries,
  getWeeks,
  selectIsMonthRead,
  selectIsWeekRead,
} from './timesheetSelectors'

const WEEK = '2025-11'

test('hours that are saved while their week is being read stay in sight', async () => {
  const { getState } = await openTimesheet()
  await runAction(ACTIONS.requestWeeks([WEEK]))
  const empty = { id: 1, week: 11, year: 2025, completed: false, approved: false }
  await service.rule({ path: 'timesheet/week', body: { values: [empty] }, delay: 300 })
  const reading = runAction(ACTIONS.requestWeeks([WEEK]))
  const activity = { id: 511, name: 'Administrasjon' }
  const entry = { activity, hours: 3, isTimeClock: false, timeStart: '', timeStop: '' }
  const timesheetEntry = {
    ...entry,
    date: TODAY,
    isCommentDirty: false,
    isOverNightHours: false,
    lunchBreakDuration: 0,
  }
  await runAction(
    ACTIONS.createOrUpdateEntry({ timesheetEntry, isChangingProjectOrActivity: true }),
  )
  await reading
  expect(getStateTimesheetEntries(getState())[TODAY]).toEqual([
    expect.objectContaining({ hours: 3, activity }),
  ])
})

test('what is read for the timesheet does not arrive after it was left', async () => {
  const { getState } = await openTimesheet()
  await service.rule({ path: 'timesheet/week', delay: 50 })
  const readings = [ACTIONS.requestWeeks([WEEK]), ACTIONS.bootstrap(TODAY, TODAY)].map(runAction)
  dispatch(ACTIONS.resetTimesheet())
  expect(await Promise.all(readings)).toEqual([false, false])
  await new Promise(resolve => setTimeout(resolve, 200))
  expect(getWeeks(getState())).toEqual({})
})

test('the first load is under way until it has brought the week', async () => {
  const { getState } = await openTimesheet()
  await service.rule({ path: 'timesheet/week', delay: 200 })
  await runAction(ACTIONS.bootstrap(TODAY, TODAY))
  expect(getWeeks(getState())).toHaveProperty(WEEK)
})

test('a week at the turn of the year is filed under its ISO year', async () => {
  const { getState } = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-01']))
  expect(Object.keys(getWeeks(getState()))).toEqual(['2025-01'])
  const dates = Object.keys(getStateTimesheetEntries(getState())).sort()
  expect([dates.length, dates[0], dates.at(-1)]).toEqual([7, '2024-12-30', '2025-01-05'])
})

test('a week and a month that are refused stay what they were', async () => {
  const { getState } = await openTimesheet()
  await service.add('weekStatus', { year: 2025, week: 11, completed: true, approved: false })
  await runAction(ACTIONS.requestWeeks([WEEK]))
  await runAction(ACTIONS.requestMonth('2025-03'))

  await service.rule({ path: 'timesheet/week/:reopen', status: 422 })
  expect(await runAction(ACTIONS.reopenWeek(WEEK))).toBe(false)
  expect(getWeeks(getState())[WEEK]?.complete).toBe(true)

  await service.rule({ path: 'timesheet/month/:complete', status: 422 })
  expect(await runAction(ACTIONS.completeMonth('2025-03', true))).toBe(false)
  expect(getMonths(getState())['2025-03']?.completed).toBe(false)
})

test('a month is read beside another one', async () => {
  const { getState } = await openTimesheet()
  const months = ['2025-02', '2025-03']
  await Promise.all(months.map(month => runAction(ACTIONS.requestMonth(month))))
  expect(Object.keys(getMonths(getState())).sort()).toEqual(months)
})

test('what is completed or reopened without having been read still counts as unread', async () => {
  const { getState } = await openTimesheet()
  await runAction(ACTIONS.completeMonth('2025-03', true))
  expect(getMonths(getState())).toEqual({ '2025-03': { completed: true } })
  expect(selectIsMonthRead('2025-03')(getState())).toBe(false)
  await runAction(ACTIONS.reopenWeek(WEEK))
  expect(selectIsWeekRead(WEEK)(getState())).toBe(false)

  await runAction(ACTIONS.requestMonth('2025-03'))
  expect(selectIsMonthRead('2025-03')(getState())).toBe(true)
})
