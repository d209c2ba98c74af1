import { waitFor } from '@testing-library/react-native'
import { runAction } from '@/store/watch'
import { alerts, FAULTS, openTimesheet, service, TODAY } from '@/testing/testTimesheet'
import { ACTIONS } from './actions'
import { getRunningStopWatch, getStateTimesheetEntries } from './timesheetSelectors'

const first = { projectId: 2001, activityId: 501, date: TODAY, lunchBreakDuration: 0 }
const second = { projectId: 0, activityId: 511, date: TODAY, lunchBreakDuration: 0 }

type Timesheet = Awaited<ReturnType<typeof openTimesheet>>

const running = ({ getState }: Timesheet) => getRunningStopWatch(getState())

/** Starts the second clock as the form does: in place of the first while that one runs. */
const startSecond = (timesheet: Timesheet) => {
  const clock = running(timesheet)
  return runAction(clock ? ACTIONS.restartStopWatch(clock, second) : ACTIONS.startStopWatch(second))
}

async function openWithFirstRunning() {
  await service.reset()
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  await runAction(ACTIONS.startStopWatch(first))
  await service.requests()
  return timesheet
}

const workOf = (entries: { activity: { id: number } }[]) =>
  entries.map(({ activity }) => activity.id)

test('of two presses, one starts a clock', async () => {
  const timesheet = await openTimesheet()
  const start = () => runAction(ACTIONS.startStopWatch(first))
  expect(await Promise.all([start(), start()])).toEqual([true, false])
  expect(running(timesheet)?.activity.id).toBe(501)
  expect(await timesheet.held(TODAY, '2025-03-13')).toEqual([])
})

test('a stopped clock shows its hours at once', async () => {
  const timesheet = await openWithFirstRunning()
  const { id = 0, date = '' } = running(timesheet) ?? {}
  expect(await runAction(ACTIONS.stopStopWatch(id, date))).toBe(true)
  expect(running(timesheet)).toBeNull()
  expect(workOf(getStateTimesheetEntries(timesheet.getState())[TODAY] ?? [])).toEqual([501])
})

test('a clock that was deleted at the desk can be stopped, and no hours are reported', async () => {
  const timesheet = await openWithFirstRunning()
  const { id = 0, date = '' } = running(timesheet) ?? {}
  await service.remove('clock', id)
  expect(await runAction(ACTIONS.stopStopWatch(id, date))).toBe(true)
  expect(running(timesheet)).toBeNull()
  expect(alerts).toEqual([])
  expect(timesheet.getState().plant.isLoading).toBe(false)
})

test('a clock that was started at the desk shows once the one before it is stopped', async () => {
  const timesheet = await openWithFirstRunning()
  const { id = 0, date = '' } = running(timesheet) ?? {}
  await service.remove('clock', id)
  await service.add('clock', { activity: 511, date, timeStart: `${date}T12:30:00` })
  expect(await runAction(ACTIONS.stopStopWatch(id, date))).toBe(true)
  await waitFor(() => expect(running(timesheet)?.activity.id).toBe(511))
})

test('a clock that was stopped while it was being read stays stopped', async () => {
  const timesheet = await openWithFirstRunning()
  const clock = running(timesheet)!
  const path = 'timesheet/timeClock/present'
  await service.rule({ path, body: { value: clock }, delay: 500 })
  const reading = runAction(ACTIONS.requestStopWatch())
  await runAction(ACTIONS.stopStopWatch(clock.id, clock.date))
  await reading
  expect(running(timesheet)).toBeNull()
})

test.each(FAULTS)('one clock runs after a change of work, also after a fault: %j', async fault => {
  const whole = await openWithFirstRunning()
  expect(await startSecond(whole)).toBe(true)
  const requests = (await service.requests()).filter(request => request.includes(' timesheet/'))

  for (const [index, request] of requests.entries()) {
    const timesheet = await openWithFirstRunning()
    await service.fault(index, fault)
    const isDone = await startSecond(timesheet)
    await service.endRules()
    const succeeded = isDone || (await startSecond(timesheet))
    const stopped = workOf(await timesheet.held(TODAY, '2025-03-13'))
    expect([request, succeeded, running(timesheet)?.activity.id, stopped]).toEqual([
      request,
      true,
      511,
      [501],
    ])
  }
})
