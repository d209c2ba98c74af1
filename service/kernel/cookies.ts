import type { Call } from './call.ts'

// Browsers keep cookies for a host, whatever the port: the port in the name keeps two services apart.
const fullName = (call: Call, name: string) => `${name}_${new URL(call.origin).port || '80'}`

export function cookie(call: Call, name: string) {
  const wanted = `${fullName(call, name)}=`
  const parts = call.header('cookie').split(/;\s*/)
  return parts.find(part => part.startsWith(wanted))?.slice(wanted.length)
}

/** The header that sets a cookie for a path of this service. */
export const setCookie = (call: Call, name: string, value: string, path: string) => ({
  'set-cookie': `${fullName(call, name)}=${value}; Path=${path}; HttpOnly; SameSite=Lax`,
})
