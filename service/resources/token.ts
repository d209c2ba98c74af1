/*
 * Exchanges tokens step by step, each step proving the one before. The two sign-on tokens lead to
 * a person, the person's choice of account to an employee token, and that to a session token.
 * Nothing is remembered here between the steps, so each request checks again what it is given. A
 * company's suspension is looked up anew whenever a token is issued.
 */
import type { Call } from '../kernel/call.ts'
import { notFound, notSignedIn, suspended } from '../kernel/failure.ts'
import { asText } from '../kernel/members.ts'
import { del, get, put } from '../kernel/routes.ts'
import { employeeTokens, sessionTokens } from '../kernel/sessions.ts'
import { readSigned } from '../kernel/signing.ts'
import { companies } from './company.ts'
import { employees } from './employee.ts'
import { personCalled } from './person.ts'
import { preferencesOf } from './preferences.ts'

// From a sign-on to a session: the person's accounts, an employee token for one of them, and with
// it a session token. No request here needs a session but the last.

const isOpen = true

/** The person whom both sign-on tokens name. */
async function signedOnPerson({ body }: Call) {
  const access = await readSigned(asText(body.accessToken))
  const identity = await readSigned(asText(body.idToken))
  // Either token may be unreadable, and the two must be of different use, so the same token sent
  // twice names nobody.
  const isOnePerson =
    access?.use === 'access' && identity?.use === 'id' && access.sub === identity.sub
  const person = isOnePerson ? personCalled(access.sub) : undefined
  if (!person) throw notSignedIn()
  return person
}

put(
  'token/employee/>withOrviaConnectLoginAccess',
  async call => {
    const person = await signedOnPerson(call)
    return person.accounts.flatMap(id => {
      const employee = employees.get(id)
      const company = companies.get(employee?.company)
      // An account whose employee or company no longer exists drops out of the list. One in a
      // suspended company stays, marked as such, though no token is issued for it.
      if (!employee || !company) return []
      const { firstName, lastName, email, pictureId, version, isContact } = employee
      return {
        employee: { id, firstName, lastName, email, pictureId, version, isContact },
        company: { id: company.id, name: company.name },
        isDefault: id === person.defaultAccount,
        isSuspended: company.isSuspended,
      }
    })
  },
  { isOpen },
)

function checkCompany(employee: number | undefined) {
  if (companies.get(employees.get(employee)?.company)?.isSuspended) throw suspended()
}

put(
  'token/employee/:createOrviaConnectMobileAppEmployeeToken',
  async call => {
    const person = await signedOnPerson(call)
    // A missing id becomes NaN, which is among nobody's accounts, and ends as not found.
    const employee = Number(call.body.employeeId)
    if (!person.accounts.includes(employee) || !employees.get(employee)) {
      throw notFound(`account ${employee}`)
    }
    checkCompany(employee)
    const expirationDate = asText(call.body.expirationDate)
    return { token: employeeTokens.issue(employee, expirationDate), expirationDate }
  },
  { isOpen },
)

put(
  'token/session/:createAppToken',
  ({ query }) => {
    const employee = employeeTokens.employeeOf(query.text('employeeToken') ?? '')
    if (!employee) throw notSignedIn()
    // Asked again here, because the company may have been suspended since the employee token was
    // issued.
    checkCompany(employee)
    const expirationDate = query.text('expirationDate') ?? ''
    return { token: sessionTokens.issue(employee, expirationDate), expirationDate }
  },
  { isOpen },
)

del('token/session/{token}', call => sessionTokens.withdraw(call.param('token')), { isOpen })

get('token/session/>whoAmI', ({ me, company }) => ({
  employeeId: me.id,
  companyId: company.id,
  language: preferencesOf(me).language.toLowerCase(),
  employee: me,
  company,
}))
