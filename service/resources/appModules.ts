import { date, isObject } from '../kernel/members.ts'
import { post } from '../kernel/routes.ts'
import type { Employee } from './employee.ts'

// The numbers on the cards of the app's home screen.

const MODULES = ['travelsAndExpenses', 'timesheet', 'approvals', 'invoice', 'payslip'] as const

type Module = (typeof MODULES)[number]
/** `checked` is the date on which the employee last looked at his payslips, "" for never. */
type Count = (me: Employee, checked: string) => number

const counts: [module: Module, count: Count][] = []

/** Adds to a card's number what a resource has to tell there. */
export const countFor = (module: Module, count: Count) => void counts.push([module, count])

post('/functions/getAppModulesData', ({ me, body }) => {
  const wanted = isObject(body.modules) ? body.modules : {}
  const checked = date().read(body.payslipCheckedDate, 'payslipCheckedDate')
  const sum = (module: Module) =>
    counts
      .filter(([name]) => name === module)
      .reduce((total, [, count]) => total + count(me, checked), 0)
  return Object.fromEntries(
    MODULES.filter(module => wanted[module] === true).map(module => [module, sum(module)]),
  )
})
