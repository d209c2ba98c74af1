import { getAuthorization } from '@/api/authorization'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

type Source = { uri: string; headers?: Record<string, string> }

/** A picture or document with what its request needs. The token goes nowhere but to the service. */
export function useServiceSource(uri: string): Source {
  const serverUrl = useAppSelector(getServerUrl)
  const sessionToken = useAppSelector(getSessionToken)
  // With the slash: another host may begin with the same letters.
  return uri.startsWith(`${serverUrl}/`)
    ? { uri, headers: { Authorization: getAuthorization('0', sessionToken ?? '') } }
    : { uri }
}
