/*
 * Keeps the days off and the dated vacation balances of employees, and answers requests about them
 * and about public holidays. Reading is limited to the caller's own records by comparing
 * `employee` with `me.id`; new days are created with the caller's id and as not yet approved.
 * Dates are texts with the year first, so comparing them as texts puts them in order of time.
 */
import { unreadable } from '../kernel/failure.ts'
import { holidays, isWorkday } from '../kernel/holidays.ts'
import { date, flag, number, reference } from '../kernel/members.ts'
import { del, get, post } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { addDays, daysFrom, monday, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'

/** Days that an employee has asked to have free, and those that were approved. */
export const allocated = table(
  'allocated',
  {
    employee: reference('employee'),
    date: date(),
    hours: number(),
    activity: reference('activity'),
    isApproved: flag(),
  },
  { onePer: ['employee', 'date'] },
)

export const vacationBalances = table('vacationBalance', {
  employee: reference('employee'),
  date: date(),
  vacationbalance: number(),
})

get('timesheet/allocated', ({ me, query }) => {
  // The empty text sorts before every date and "9999" after those of earlier years, so a missing
  // bound leaves its side open. Both bounds are inclusive.
  const from = query.date('dateFrom') ?? ''
  const to = query.date('dateTo') ?? '9999'
  return allocated.filter(day => day.employee === me.id && from <= day.date && day.date <= to)
})

post('timesheet/allocated/list', call =>
  call.bodies.map(day => call.create(allocated, { employee: call.me.id, isApproved: false }, day)),
)

del('timesheet/allocated/{id}', call => allocated.remove(call.own(call.find(allocated))))

get('timesheet/companyHoliday', ({ query }) =>
  query.ids('years').flatMap(year => {
    // Written as a negated range so that NaN, which fails every comparison, is refused too.
    if (!(year >= 1583 && year <= 9999)) throw unreadable('"years" holds no year')
    return holidays(year).map(each => ({ date: each }))
  }),
)

get('employeeVacationBalance/latest', ({ me, query }) => {
  const on = query.date('date') ?? today()
  const known = vacationBalances.filter(each => each.employee === me.id && each.date <= on)
  // The newest balance on or before the day ends up last; with none that early the answer is null.
  return known.sort((a, b) => a.date.localeCompare(b.date)).at(-1) ?? null
})

demoData(() => {
  const company = FJELLVIK
  const week = (weeks: number) => addDays(monday(today()), 7 * weeks)
  const ask = (days: string[], isApproved: boolean) => {
    // Holidays drop out here, so a week asked for as five days may add fewer.
    for (const day of days.filter(isWorkday)) {
      allocated.add({ company, employee: 101, date: day, hours: 7.5, activity: 513, isApproved })
    }
  }
  ask(daysFrom(week(-8), 5), true)
  ask(daysFrom(week(8), 5), true)
  // A long weekend that nobody has looked at yet.
  ask([addDays(week(10), 3), addDays(week(10), 4), week(11)], false)

  const year = Number(today().slice(0, 4))
  vacationBalances.add({ company, employee: 101, date: `${year}-01-01`, vacationbalance: 25 })
  vacationBalances.add({ company, employee: 102, date: `${year - 1}-12-31`, vacationbalance: 21 })
})
