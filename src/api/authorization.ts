import { getState } from '@/store/handle'

export type ApiCredentials = { username: string; password: string }

/** The credentials of the given session token, else of the active one; none before a sign-in. */
export function createAuth(sessionToken?: string | null): ApiCredentials | undefined {
  const password = sessionToken || getState().encrypted.sessionToken
  return password ? { username: '0', password } : undefined
}

/** The value of the Authorization header. The service wants no scheme word in front. */
export function getAuthorization(username: string, password: string): string {
  const bytes = new TextEncoder().encode(`${username}:${password}`)
  return btoa(String.fromCharCode(...bytes))
}

/** The header for a request; none without credentials. */
export const authorizationHeader = (credentials?: ApiCredentials): Record<string, string> =>
  credentials ? { Authorization: getAuthorization(credentials.username, credentials.password) } : {}
