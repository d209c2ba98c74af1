/*
 * Shows an employee's month of timesheets and lets the employee complete it or open it again. A
 * request that succeeds ends in `showMonth`, which works out hours, flex and vacation from the
 * entries; the one thing written here is a row of `monthStatus`. Months travel as text such as
 * "2026-03", so they compare in order as plain strings. `readMonth` has to come first, since the
 * other functions build dates from that text unchecked.
 */
import { refused, unreadable } from '../kernel/failure.ts'
import { round, sum } from '../kernel/round.ts'
import { get, put } from '../kernel/routes.ts'
import { addMonths, isDate, monthOf, today, weekday } from '../kernel/time.ts'
import { activities, isVacation } from './activity.ts'
import type { Employee } from './employee.ts'
import { monthStatus, monthStatusOf } from './periodStatus.ts'
import { chargeableHoursOf, entriesOf, hoursOf } from './timesheetEntry.ts'
import type { Entry } from './timesheetEntry.ts'

const NORMAL_DAY = 7.5
/** The hours with which every balance begins, a year back. */
const FIRST_BALANCE = 10
const VACATION_DAYS = 25

/**
 * A missing key leaves "-01", which is no date, so it is refused like a malformed one.
 */
function readMonth(key = '') {
  if (!isDate(`${key}-01`)) throw unreadable(`"${key}" is no month`)
  return key
}

const shift = (month: string, count: number) => monthOf(addMonths(`${month}-01`, count))

/** The entries of the months from one to another, this one included. */
const monthEntries = (employee: number, from: string, to = from) =>
  entriesOf(employee, `${from}-01`, `${shift(to, 1)}-01`)

/** Hours above a normal day, over the weekdays that have any. */
function flexOf(entries: Entry[]) {
  const worked = entries.filter(entry => weekday(entry.date) <= 5 && hoursOf(entry) > 0)
  // A date with several entries owes one normal day: 4 and 5 hours on a Tuesday give 9 - 7.5 =
  // 1.5. A weekday without hours owes nothing.
  const days = new Set(worked.map(entry => entry.date))
  return round(sum(worked, hoursOf) - days.size * NORMAL_DAY)
}

function flexSummary(employee: number, month: string) {
  const first = shift(monthOf(today()), -12)
  const change = flexOf(monthEntries(employee, month))
  // The first month, and any before it, has nothing to add up and comes in with the bare 10 hours.
  const before = month > first ? flexOf(monthEntries(employee, first, shift(month, -1))) : 0
  const incomingHourBalance = round(FIRST_BALANCE + before)
  return {
    incomingHourBalance,
    change,
    outgoingHourBalance: round(incomingHourBalance + change),
  }
}

const vacationDays = (entries: Entry[]) =>
  entries.filter(entry => isVacation(activities.get(entry.activity) ?? { type: 0 })).length

/**
 * Counts back from the end of the month: with 3 entries in January and 2 in March, March goes out
 * with 25 - 5 = 20 and comes in with 22.
 */
function vacationSummary(employee: number, month: string) {
  const vacationTakenInPeriod = vacationDays(monthEntries(employee, month))
  const takenThisYear = vacationDays(monthEntries(employee, `${month.slice(0, 4)}-01`, month))
  const outgoingVacationBalance = VACATION_DAYS - takenThisYear
  return {
    incomingVacationBalance: outgoingVacationBalance + vacationTakenInPeriod,
    vacationTakenInPeriod,
    outgoingVacationBalance,
  }
}

function showMonth({ id: employee }: Employee, monthYear: string) {
  const timesheetEntries = monthEntries(employee, monthYear)
  const { completed, approved, approvedUntilDate } = monthStatusOf(employee, monthYear)
  return {
    id: employee * 1000000 + Number(monthYear.replace('-', '')),
    monthYear,
    completed,
    approved,
    approvedUntilDate,
    hourSummary: {
      sumHours: sum(timesheetEntries, hoursOf),
      chargeableHours: sum(timesheetEntries, chargeableHoursOf),
    },
    flexSummary: flexSummary(employee, monthYear),
    vacationSummary: vacationSummary(employee, monthYear),
    timesheetEntries,
  }
}

get('timesheet/month/byMonthNumber', ({ me, query }) => [
  showMonth(me, readMonth(query.text('monthYear'))),
])

function setCompleted(me: Employee, key: string | undefined, completed: boolean) {
  const monthYear = readMonth(key)
  const { approved, approvedUntilDate } = monthStatusOf(me.id, monthYear)
  if (approved && !completed) throw refused('Måneden er godkjent og kan ikke åpnes igjen.')
  // The approval is copied into the new row, as completing an approved month must not lose it.
  monthStatus.add({
    company: me.company,
    employee: me.id,
    monthYear,
    completed,
    approved,
    approvedUntilDate,
  })
  return showMonth(me, monthYear)
}

put('timesheet/month/:complete', ({ me, query }) => setCompleted(me, query.text('monthYear'), true))
put('timesheet/month/:reopen', ({ me, query }) => setCompleted(me, query.text('monthYear'), false))
