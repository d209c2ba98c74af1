import { noAccess } from './kernel/failure.ts'
import { asText, isObject } from './kernel/members.ts'
import type { Query } from './kernel/query.ts'
import type { Employee } from './resources/employee.ts'

type Right = (me: Employee) => boolean
type Flag = keyof Employee['flags']

const has =
  (...names: Flag[]): Right =>
  me =>
    names.some(name => me.flags[name])
const entitled =
  (id: number): Right =>
  me =>
    me.entitlements.includes(id)

// The first line that fits decides; "CHANGE" is every method but GET, and "*" any ending of a path.
// What depends on the record (whose report, which project) is checked where the record is read.
const needs: [method: string, path: string, right: Right][] = [
  ['CHANGE', 'timesheet/allocated*', entitled(60)],
  ['CHANGE', 'timesheet/*', has('userIsAllowedToRegisterHours')],
  ['PUT', 'travelExpense/:approve', has('userIsAuthTravelAndExpenseApprove')],
  ['PUT', 'travelExpense/:undeliver', () => true],
  // It keeps nothing.
  ['POST', 'travelExpense/perDiemCompensation/autoSuggest', () => true],
  ['CHANGE', 'travelExpense*', entitled(47)],
  ['PUT', 'order/{id}/:invoice', has('userIsAuthInvoicing')],
  ['GET', 'order/{id}', has('userIsAuthCreateOrder')],
  ['CHANGE', 'order*', has('userIsAuthCreateOrder')],
  ['PUT', 'customer/{id}', has('userIsAuthCreateOrder')],
  ['POST', 'customer', has('userIsAuthCreateCustomer')],
  ['GET', 'invoice', has('userIsAuthInvoicing')],
  ['GET', 'invoice/{id}', has('userIsAuthInvoicing')],
  ['POST', 'project', entitled(45)],
  ['POST', 'ledger/voucher/importDocument', entitled(42)],
  ['POST', 'documentArchive/reception', has('archiveReceptionEnabled')],
  ['GET', 'salary/payslip*', has('userIsAuthMySalary')],
  ['GET', 'salary/compilation*', has('userIsAuthMySalary')],
  [
    'GET',
    'bank/agreements',
    has(
      'userIsAuthDirectRemitCorvexAdmin',
      'userIsAuthDirectRemitCorvexLight',
      'userIsAuthDirectRemitHesk',
    ),
  ],
]

const reportNeeds: Record<string, Right> = {
  19977: has('userIsAuthCompanyAccountingReports'),
  17766: has('userIsAuthCustomerInfo'),
  17767: has('userIsAuthProductAdmin'),
  17768: has('userIsAuthProjectInfo'),
}

const READ_ONLY = 66
const OPEN_TO_READERS = /^(token|event|employee|report|lookup)\/|^feedback$|\/autoSuggest$/

/** What an employee can see of himself alone. */
const PERSONAL = /^(timesheet|salary|employeeVacationBalance|employee\/preferences)\//

const matches = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : pattern === path

/** Refuses a request under "/v2/" that the employee has no right to. `path` is the route's. */
export function checkRights(
  me: Employee,
  { method, path, params }: { method: string; path: string; params: Record<string, string> },
  query: Query,
  body: unknown,
) {
  const isChange = method !== 'GET'
  if (isChange && me.entitlements.includes(READ_ONLY) && !OPEN_TO_READERS.test(path)) {
    throw noAccess()
  }
  const need = needs.find(
    ([wanted, pattern]) =>
      (wanted === method || (wanted === 'CHANGE' && isChange)) && matches(pattern, path),
  )
  const right = path === 'report/{id}/:render' ? reportNeeds[params.id ?? ''] : need?.[2]
  if (right && !right(me)) throw noAccess()
  if (PERSONAL.test(path) && employeesIn(query, body).some(id => id !== me.id)) throw noAccess()
}

/** The employees that a request names, who ought to be the one of its token. */
function employeesIn(query: Query, body: unknown) {
  const named = [...query.list('employeeId'), ...query.list('employeeIds')]
  for (const record of [body].flat()) {
    if (!isObject(record)) continue
    named.push(asText(record.employeeId))
    if (isObject(record.employee)) named.push(asText(record.employee.id))
  }
  return named.map(Number).filter(Boolean)
}
