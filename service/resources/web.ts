/*
 * Hands an employee over from the app to web pages by a login that works once. The app asks for a
 * login address with a code; opening it uses up the code, issues a session token, sets it as a
 * cookie and redirects to the wanted path. `showPlace` then finds the employee by that cookie. The
 * waiting logins live in memory, so they are gone after a restart.
 */
import { redirect } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { cookie, setCookie } from '../kernel/cookies.ts'
import { asText } from '../kernel/members.ts'
import { html, notice, page } from '../kernel/page.ts'
import { get, put } from '../kernel/routes.ts'
import { sessionTokens, newToken } from '../kernel/sessions.ts'
import { companies } from './company.ts'
import { employees, fullName } from './employee.ts'

// The web application, as far as the app opens it: pages that tell where one has come and as whom.

const isOpen = true
const SESSION = 'web'

/** Logins that wait to be opened, once. */
const logins = new Map<string, { employee: number; path: string }>()

put('token/login/:create', ({ me, body, origin }) => {
  const code = newToken()
  logins.set(code, { employee: me.id, path: asText(body.redirectPath) })
  return { loginUrl: `${origin}/web/login/${code}` }
})

get(
  '/web/login/{code}',
  call => {
    const code = call.param('code')
    const login = logins.get(code)
    // A used code and one that never existed look the same here, and both get 410.
    if (!login) {
      return notice('Lenken er brukt', ['Gå tilbake til appen og åpne siden på nytt.'], {
        status: 410,
      })
    }
    logins.delete(code)
    // Leading slashes are cut so that "/execute/bank" becomes "/web/execute/bank" without a double
    // slash.
    const target = new URL(`${call.origin}/web/${login.path.replace(/^\/+/, '')}`)
    return redirect(
      target.href,
      setCookie(call, SESSION, sessionTokens.issue(login.employee), '/web'),
    )
  },
  { isOpen },
)

const line = (name: string, value: string) =>
  html`<dt>${name}</dt>
    <dd>${value}</dd>`

function showPlace(call: Call) {
  // Without a cookie the empty text is looked up, and the notice below is shown if no employee is
  // found.
  const employee = employees.get(sessionTokens.employeeOf(cookie(call, SESSION) ?? ''))
  if (!employee) {
    return notice('Ikke innlogget', ['Åpne siden fra appen for å komme rett inn.'])
  }
  // "/web/execute/bank" is shown as "/execute/bank", and a bare "/web" as "/".
  const path = call.path.replace(/^\/web/, '') || '/'
  return page(
    path,
    html`<p class="brand">Ledgora</p>
      <section>
        <h1>${path}</h1>
        <p class="soft">Her åpner nettutgaven av Ledgora.</p>
        <dl>
          ${Object.entries(call.query.all()).map(([name, value]) => line(name, value))}
          ${line('Innlogget som', fullName(employee))}
          ${line('Selskap', companies.get(employee.company)?.name ?? '')}
        </dl>
      </section>`,
  )
}

get('/web/*', showPlace, { isOpen })
