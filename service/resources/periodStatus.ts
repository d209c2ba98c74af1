/*
 * Tells how far an employee's weeks and months are, and refuses changes to days that are approved.
 * Stored rows come first; where there is none, a week counts as open and a month gets its status
 * from its age. isLocked joins both views of a day, and checkOpen turns its answer into a failure
 * for callers that are about to write.
 */
import { refused } from '../kernel/failure.ts'
import { date, flag, number, optional, reference, text } from '../kernel/members.ts'
import { demoData, table } from '../kernel/table.ts'
import { addDays, addMonths, lastDayOf, monthOf, today, weekOf } from '../kernel/time.ts'
import type { Week } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { employees } from './employee.ts'

// How far an employee's weeks and months are: completed by himself, approved by somebody else.

export const weekStatus = table(
  'weekStatus',
  {
    employee: reference('employee'),
    year: number(),
    week: number(),
    completed: flag(),
    approved: flag(),
  },
  { onePer: ['employee', 'year', 'week'] },
)

export const monthStatus = table(
  'monthStatus',
  {
    employee: reference('employee'),
    monthYear: text(),
    completed: flag(),
    approved: flag(),
    approvedUntilDate: optional(date()),
  },
  { onePer: ['employee', 'monthYear'] },
)

/**
 * One shared object stands for every week without a row, so callers must not change what they get.
 */
const OPEN = { completed: false, approved: false }

export const weekStatusOf = (employee: number, { year, week }: Week) =>
  weekStatus.find(
    status => status.employee === employee && status.year === year && status.week === week,
  ) ?? OPEN

/** Hours are approved two months after they were worked. */
const usualMonth = (monthYear: string) =>
  monthYear <= monthOf(addMonths(today(), -2))
    ? { completed: true, approved: true, approvedUntilDate: lastDayOf(monthYear) }
    : { ...OPEN, approvedUntilDate: undefined }

/**
 * A stored row wins over the usual status, even for an old month. In March 2026 a month without a
 * row counts as approved up to January 2026.
 */
export const monthStatusOf = (employee: number, monthYear: string) =>
  monthStatus.find(status => status.employee === employee && status.monthYear === monthYear) ??
  usualMonth(monthYear)

/** Whether the day's hours are approved and can't be changed any more. */
export function isLocked(employee: number, on: string) {
  const { approved, approvedUntilDate } = monthStatusOf(employee, monthOf(on))
  // Where there is an end date it decides alone, and approved is not looked at: with 15 March, the
  // 15th is locked and the 16th is not. An approved week locks its days even in an open month.
  return (
    (approvedUntilDate ? on <= approvedUntilDate : approved) ||
    weekStatusOf(employee, weekOf(on)).approved
  )
}

export function checkOpen(employee: number, on: string) {
  if (isLocked(employee, on)) throw refused('Perioden er godkjent.')
}

const MONTHS = 24

demoData(() => {
  for (const { id: employee, company } of employees.filter(each => each.hasSystemAccess)) {
    for (let back = MONTHS - 1; back >= 0; back--) {
      const monthYear = monthOf(addMonths(today(), -back))
      // Stores the status as it is on the day of seeding; these rows don't age with the clock as
      // usualMonth does.
      monthStatus.add({ company, employee, monthYear, ...usualMonth(monthYear) })
    }
  }
  // Any day seven times count back lies in the wanted week, so the weekday of today doesn't
  // matter.
  const weeksAgo = (count: number) => weekOf(addDays(today(), -7 * count))
  weekStatus.add({ company: FJELLVIK, employee: 101, ...weeksAgo(3), completed: true })
  weekStatus.add({
    company: FJELLVIK,
    employee: 101,
    ...weeksAgo(4),
    completed: true,
    approved: true,
  })
})
