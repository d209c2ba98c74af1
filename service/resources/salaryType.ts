/*
 * Keeps the salary types and the overtime lines that employees enter for a day. Before a line is
 * written, `checkOpen` is asked about the days concerned; afterwards `keep` drops the line if it
 * has no hours. Employees list only their own lines.
 */
import type { Call } from '../kernel/call.ts'
import { isWorkday } from '../kernel/holidays.ts'
import { date, flag, number, reference, text } from '../kernel/members.ts'
import { get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, daysFrom, monday, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { checkOpen } from './periodStatus.ts'

export const salaryTypes = table(
  'salaryType',
  { name: text(), showInTimesheet: flag(), isInactive: flag() },
  { firstId: 601 },
)

/** Hours that are paid on top, on a day. */
export const overtime = table('overtime', {
  employee: reference('employee'),
  date: date(),
  count: number(),
  salaryType: reference('salaryType'),
})

get('salary/type', call =>
  call.all(salaryTypes).filter(type => call.query.fits(type, 'showInTimesheet', 'isInactive')),
)

get('timesheet/salaryTypeSpecification', ({ me, query }) => {
  // As texts, '' sorts before and '9999' after the dates in use, so a missing bound limits
  // nothing. The end is exclusive: `dateTo=2026-03-11` leaves out the 11th.
  const from = query.date('dateFrom') ?? ''
  const until = query.date('dateTo') ?? '9999'
  return overtime
    .filter(line => line.employee === me.id && from <= line.date && line.date < until)
    .sort((a, b) => a.date.localeCompare(b.date))
})

/**
 * A body without a date has no new day to check. Callers ignore the result and rely on `checkOpen`
 * to throw.
 */
const checkDay = ({ me, body }: Call) =>
  body.date === undefined || checkOpen(me.id, date().read(body.date, 'date'))

/** A line without hours is none. */
function keep(line: Row<typeof overtime.members>) {
  // Setting the count to 0 is how a line is deleted here; the caller still gets the removed line
  // back.
  if (line.count <= 0) overtime.remove(line)
  return line
}

post('timesheet/salaryTypeSpecification', call => {
  checkDay(call)
  return keep(call.create(overtime, { employee: call.me.id }))
})

put('timesheet/salaryTypeSpecification/{id}', call => {
  const line = call.own(call.find(overtime))
  // The day the line stands on must be open as well as the day it moves to, or a line could be
  // moved out of a closed period.
  checkOpen(line.employee, line.date)
  checkDay(call)
  return keep(call.change(overtime, line))
})

demoData(() => {
  const company = FJELLVIK
  salaryTypes.add({ id: 601, company, name: 'Overtid 50 %', showInTimesheet: true })
  salaryTypes.add({ id: 602, company, name: 'Overtid 100 %', showInTimesheet: true })
  salaryTypes.add({ id: 603, company, name: 'Kveldstillegg', showInTimesheet: true })
  salaryTypes.add({
    id: 604,
    company,
    name: 'Smusstillegg',
    showInTimesheet: true,
    isInactive: true,
  })

  // Six days before this Monday is Tuesday of last week.
  const tuesday = addDays(monday(today()), -6)
  if (isWorkday(tuesday)) {
    overtime.add({ company, employee: 101, date: tuesday, count: 1.5, salaryType: 601 })
  }
  // The first workday of the week three weeks back; if holidays fill all five days, no line is
  // added.
  const day = daysFrom(addDays(monday(today()), -21), 5).find(isWorkday)
  if (day) overtime.add({ company, employee: 101, date: day, count: 2, salaryType: 602 })
})
