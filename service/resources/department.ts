/*
 * Serves the departments, each with a reference to the employee who manages it. The demo data adds
 * three of them to one company, and the last is left without a manager.
 */
import { reference, text } from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { FJELLVIK } from './company.ts'

export const departments = table(
  'department',
  { name: text(), departmentManager: reference('employee') },
  { firstId: 401 },
)

demoData(() => {
  const company = FJELLVIK
  departments.add({ id: 401, company, name: 'Prosjekt', departmentManager: 101 })
  departments.add({ id: 402, company, name: 'Administrasjon', departmentManager: 105 })
  departments.add({ id: 403, company, name: 'Lager' })
})

get('department', call => call.all(departments))
