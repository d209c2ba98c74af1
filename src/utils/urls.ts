import { ledgoraApi } from '../api'
import { inTime } from '../platform/longestWait'

/**
 * Prepares a page of the web application for the phone's browser. Unless it keeps its origin, the
 * page moves to the given one.
 */
export function convertToValidUrl(
  address: string,
  contextId: number | string,
  keepOrigin: boolean,
  origin: string,
): string {
  const page = new URL(address)
  const base = keepOrigin ? page : new URL(origin)
  const query = `contextId=${encodeURIComponent(contextId)}&narrowScreen=true`
  return `${base.origin}${page.pathname}${page.search || '?'}${page.search && '&'}${query}${page.hash}`
}

/** A one-time address that opens a page of the web application already signed in. */
export async function getAutoLoginUrl(redirectPath: string): Promise<string> {
  const { value } = await ledgoraApi.put<{ value?: { loginUrl?: string } }>({
    url: 'token/login/:create',
    data: { redirectPath },
  })
  if (!value?.loginUrl) throw new Error('this should never happen according to API docs!')
  return value.loginUrl
}

/** Resolves when a server of the service answers at the address, and rejects otherwise. */
export async function isValidUrl(address: string): Promise<void> {
  const asked = fetch(`${address}/monitor/status`, { credentials: 'omit' })
  const { ok, status } = await inTime(asked)
  if (!ok) throw new Error(`The server answered ${status}`)
}
