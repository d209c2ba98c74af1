import { randomBytes } from 'node:crypto'
import { today } from './time.ts'

interface Session {
  employee: number
  /** The first date on which the token is refused. */
  until?: string
}

// They outlive a reset of the data.
const sessions = new Map<string, Session>()

/** Letters, digits, "-" and "_" only. */
export const newToken = () => randomBytes(24).toString('base64url')

export function openSession(employee: number, until?: string) {
  const token = newToken()
  sessions.set(token, { employee, until })
  return token
}

export function employeeOf(token: string) {
  const session = sessions.get(token)
  return session && (!session.until || today() < session.until) ? session.employee : undefined
}

export const closeSession = (token: string) => void sessions.delete(token)

/** Who is signed on in a browser: the cookie's value and the person's id. */
const browserSessions = new Map<string, number>()

export function openBrowserSession(person: number) {
  const id = newToken()
  browserSessions.set(id, person)
  return id
}

export const personOf = (id: string | undefined) => browserSessions.get(id ?? '')

export const endBrowserSession = (id: string | undefined) => void browserSessions.delete(id ?? '')
export const endBrowserSessions = () => browserSessions.clear()
