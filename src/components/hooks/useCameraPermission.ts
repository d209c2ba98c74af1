import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { checkPermission, type PermissionStatus } from '@/platform/permissions'
import { requestIfNeeded } from '@/platform/requestIfNeeded'

/**
 * The right to the camera, and whether its first answer is still to come. It is asked for once, and
 * read again each time the user comes back, maybe from the phone's settings.
 */
export function useCameraPermission(): [status: PermissionStatus, isLoading: boolean] {
  const [status, setStatus] = useState<PermissionStatus>('denied')
  const [isLoading, setLoading] = useState(true)

  useEffect(() => {
    void requestIfNeeded('camera').then(answer => {
      setStatus(answer)
      setLoading(false)
    })
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') void checkPermission('camera').then(setStatus)
    })
    return () => subscription.remove()
  }, [])

  return [status, isLoading]
}
