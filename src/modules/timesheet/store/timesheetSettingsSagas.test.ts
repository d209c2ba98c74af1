import { runAction } from '@/store/watch'
import { EMPLOYEE, openTimesheet, service } from '@/testing/testTimesheet'
import { ACTIONS } from './actions'
import type { Weekday } from './records'
import { getNotificationsDays } from './timesheetSelectors'

type Timesheet = Awaited<ReturnType<typeof openTimesheet>>

const daysOn = ({ getState }: Timesheet) =>
  Object.entries(getNotificationsDays(getState()))
    .filter(([, isOn]) => isOn)
    .map(([day]) => day)
    .join(' ')

/** Presses a day's button as the settings do, with the days as they are in sight. */
const press = ({ getState }: Timesheet, day: Weekday) => {
  const days = getNotificationsDays(getState())
  const changed = { ...days, [day]: !days[day] }
  return runAction(ACTIONS.updateTimesheetNotificationsSettings(EMPLOYEE, true, changed, '19:00'))
}

test('quick presses on reminder days add up, and are saved one at a time', async () => {
  const timesheet = await openTimesheet()
  await service.rule({
    path: '/functions/updateTimesheetNotificationsSettings',
    delay: 50,
    times: 0,
  })
  const saving = press(timesheet, 'MO')
  void press(timesheet, 'TU')
  void press(timesheet, 'SA')
  await saving
  expect(daysOn(timesheet)).toBe('WE TH FR SA')
  expect(timesheet.getState().timesheet.sentReminder).toBeUndefined()
  expect(timesheet.getState().timesheetSettings[EMPLOYEE]?.notificationsSettings).toMatchObject({
    notificationsDays: { MO: false, TU: false, SA: true },
  })
  expect(await service.requests()).toHaveLength(2)

  // Someone else's eyes: the service says the same.
  await runAction(ACTIONS.getDailyNotificationsSettings(EMPLOYEE))
  expect(daysOn(timesheet)).toBe('WE TH FR SA')
})

test('a refused change leaves the reminder as it was', async () => {
  const timesheet = await openTimesheet()
  await service.rule({ path: '/functions/updateTimesheetNotificationsSettings', status: 500 })
  expect(await press(timesheet, 'MO')).toBe(false)
  expect(daysOn(timesheet)).toBe('MO TU WE TH FR')
})

test('a reminder that names no days keeps those of a new one', async () => {
  const timesheet = await openTimesheet()
  const reminder = { isActive: true, notificationsTime: '16:00' }
  await service.rule({ path: '/functions/getNotificationSettings', status: 200, body: reminder })
  await runAction(ACTIONS.getDailyNotificationsSettings(EMPLOYEE))
  expect(daysOn(timesheet)).toBe('MO TU WE TH FR')
})

test('an employee without a reminder gets one, switched off', async () => {
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.getDailyNotificationsSettings(EMPLOYEE))
  expect(await service.requests()).toEqual([
    'POST /functions/getNotificationSettings',
    'POST /functions/updateTimesheetNotificationsSettings',
  ])
  expect(timesheet.getState().timesheetSettings[EMPLOYEE]?.notificationsSettings).toMatchObject({
    notificationsOn: false,
  })
})
