import { MODULES } from './modules'
import { moduleStatus } from './moduleStatus'

const of = (title: string) => MODULES.find(module => module.title === title)!

test.each([
  ['MODULE_TIMESHEET', { timesheet: 7.5 }, 'en', '7.5 hours registered today'],
  ['MODULE_TIMESHEET', { timesheet: 1 }, 'en', '1 hour registered today'],
  ['MODULE_TIMESHEET', { timesheet: 0.5 }, 'no', '0.5 time ført i dag'],
  ['MODULE_TIMESHEET', {}, 'en', 'No hours registered today'],
  // A failed request tells nothing, which is not the same as nothing logged.
  ['MODULE_TIMESHEET', undefined, 'en', undefined],
  ['INVOICE', { invoice: 0 }, 'en', undefined],
  ['MODULE_TRAVELS_AND_EXPENSES', { travelsAndExpenses: 2 }, 'no', '2 åpne'],
  ['MODULE_BANKING', {}, 'en', undefined],
])('%s reports of %j in "%s": %s', (title, data, language, expected) => {
  expect(moduleStatus(of(title), data, language, '2026-03-11')).toBe(expected)
})

test.each([
  ['en', ' December'],
  ['no', ' Desember'],
])('in January the review is of last year', (language, month) => {
  const status = moduleStatus(of('COMPANY_REVIEW'), undefined, language, '2027-01-31')
  expect(status).toMatch(new RegExp(`${month}$`))
})
