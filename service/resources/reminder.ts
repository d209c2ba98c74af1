/*
 * Stores when each employee wants to be reminded of his hours. Both settings routes work on the
 * row of whoever is asking, and an employee without a row gets a 404 until he saves his settings.
 */
import { answer } from '../kernel/answer.ts'
import { flag, flags, number, text } from '../kernel/members.ts'
import { post } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'

/** When an employee wants to be reminded of his hours. */
export const reminders = table(
  'reminder',
  {
    employeeId: number(),
    isActive: flag(),
    notificationsTime: text(),
    notificationsDays: flags(['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU']),
  },
  { onePer: ['employeeId'] },
)

post('/functions/getNotificationSettings', ({ me }) => {
  const found = reminders.find(reminder => reminder.employeeId === me.id)
  if (!found) return answer({ status: 404, body: { code: 'settings/missing' } })
  // The members are picked one by one to keep the rest of the row, such as its company, out of the
  // answer.
  const { employeeId, isActive, notificationsTime, notificationsDays } = found
  return { employeeId, isActive, notificationsTime, notificationsDays }
})

post('/functions/updateTimesheetNotificationsSettings', ({ me, body }) => {
  // Each save calls `create`, so it is `onePer` on the table that ties an employee to a single
  // row.
  reminders.create(body, { company: me.company, employeeId: me.id })
  return {}
})

// Whoever has logged his hours needs no reminder that day; none is sent from here.
post('/functions/setLoggedToday', () => ({}))

demoData(() => {
  reminders.add({
    company: FJELLVIK,
    employeeId: 102,
    isActive: true,
    notificationsTime: '15:30',
    notificationsDays: { MO: true, TU: true, WE: true, TH: true, FR: true, SA: false, SU: false },
  })
})
