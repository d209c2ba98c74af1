/*
 * Shows the weeks an employee asks for, and completes or reopens one. The text from the query
 * passes through `readWeek` before anything is looked up, and the entries are then found by date,
 * from the week's Monday on. Only the status is written here.
 */
import { refused, unreadable } from '../kernel/failure.ts'
import { get, put } from '../kernel/routes.ts'
import { addDays, mondayOf } from '../kernel/time.ts'
import type { Week } from '../kernel/time.ts'
import type { Employee } from './employee.ts'
import { weekStatus, weekStatusOf } from './periodStatus.ts'
import { entriesOf } from './timesheetEntry.ts'

/** Reads "2025-07", the year and number of an ISO week. */
function readWeek(key: string): Week {
  // Text that does not match gives an empty list, so `year` is undefined and the check below
  // refuses it, as it does a missing week, which arrives as ''.
  const [, year, week] = /^(\d{4})-(\d{1,2})$/.exec(key) ?? []
  if (!year || !week || Number(week) < 1 || Number(week) > 53)
    throw unreadable(`"${key}" is no week`)
  return { year: Number(year), week: Number(week) }
}

function showWeek(me: Employee, week: Week) {
  const first = mondayOf(week)
  const { completed, approved } = weekStatusOf(me.id, week)
  return {
    id: me.id * 1000000 + week.year * 100 + week.week,
    ...week,
    completed,
    approved,
    timesheetEntries: entriesOf(me.id, first, addDays(first, 7)),
  }
}

get('timesheet/week', ({ me, query }) =>
  query.list('weekYear').map(key => showWeek(me, readWeek(key))),
)

function setCompleted(me: Employee, key: string, completed: boolean) {
  const week = readWeek(key)
  const { approved } = weekStatusOf(me.id, week)
  if (approved && !completed) throw refused('Uken er godkjent og kan ikke åpnes igjen.')
  // `approved` is carried over, so that completing an approved week keeps its approval.
  weekStatus.add({ company: me.company, employee: me.id, ...week, completed, approved })
  return showWeek(me, week)
}

put('timesheet/week/:complete', ({ me, query }) =>
  setCompleted(me, query.text('weekYear') ?? '', true),
)
put('timesheet/week/:reopen', ({ me, query }) =>
  setCompleted(me, query.text('weekYear') ?? '', false),
)
