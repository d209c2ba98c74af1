/*
 * Holds the periods in which employees have been employed, and answers the caller with their own,
 * oldest first. An employee can have several rows.
 */
import { date, optional, record, reference, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { addMonths, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'

export const employments = table('employment', {
  employee: reference('employee'),
  startDate: date(),
  endDate: optional(date()),
  /** "MONTHLY_WAGE" or another kind of pay. */
  latestSalary: optional(record({ remunerationType: text() })),
})

demoData(() => {
  const company = FJELLVIK
  // The years follow today's date, so the data does not grow old. In 2026 the first period of
  // employee 101 runs from the start of 2022 to June 30, 2025, and the next begins the day after.
  const year = Number(today().slice(0, 4))
  const began = addMonths(today(), -40)
  const monthly = { remunerationType: 'MONTHLY_WAGE' }
  const hourly = { remunerationType: 'HOURLY' }
  employments.add({
    company,
    employee: 101,
    startDate: `${year - 4}-01-01`,
    endDate: `${year - 1}-06-30`,
    latestSalary: hourly,
  })
  employments.add({
    company,
    employee: 101,
    startDate: `${year - 1}-07-01`,
    latestSalary: monthly,
  })
  employments.add({ company, employee: 102, startDate: began, latestSalary: monthly })
  employments.add({ company, employee: 104, startDate: began })
  employments.add({ company, employee: 109, startDate: began, latestSalary: hourly })
  employments.add({
    company,
    employee: 110,
    startDate: began,
    endDate: today(),
    latestSalary: monthly,
  })
})

// Dates start with the year, then month and day, so comparing them as text puts them in order of
// time.
get('employee/employment', ({ me }) =>
  employments
    .filter(employment => employment.employee === me.id)
    .sort((a, b) => a.startDate.localeCompare(b.startDate)),
)
