import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { useServiceSource } from './useServiceSource'

/** A PDF document of the service, by its path, as `AttachmentModal` takes it. */
export function useServiceDocument(path: string) {
  const { uri, headers } = useServiceSource(`${useAppSelector(getServerUrl)}/v2/${path}`)
  return { source: uri, auth: headers?.Authorization ?? '' }
}
