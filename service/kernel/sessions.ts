import { randomBytes } from 'node:crypto'
import { today } from './time.ts'

/** Letters, digits, "-" and "_" only. */
export const newToken = () => randomBytes(24).toString('base64url')

/** Tokens that stand for an employee. They outlive a reset of the data. */
class Tokens {
  readonly #issued = new Map<string, { employee: number; until?: string }>()

  /** `until` is the first date on which the token is refused. */
  issue(employee: number, until?: string) {
    const token = newToken()
    this.#issued.set(token, { employee, until })
    return token
  }

  employeeOf(token: string) {
    const issued = this.#issued.get(token)
    return issued && (!issued.until || today() < issued.until) ? issued.employee : undefined
  }

  withdraw(token: string) {
    this.#issued.delete(token)
  }
}

export const sessionTokens = new Tokens()
/** With one of these an app gets session tokens for the employee. */
export const employeeTokens = new Tokens()

// Who is signed on in a browser: the cookie's value and the person's address.
const browserSessions = new Map<string, string>()

export function openBrowserSession(email: string) {
  const id = newToken()
  browserSessions.set(id, email)
  return id
}

export const signedOnIn = (id = '') => browserSessions.get(id)
export const endBrowserSession = (id = '') => void browserSessions.delete(id)
export const endBrowserSessions = () => browserSessions.clear()
