import { useEffect, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { openSettingsDialog } from '@/navigation/openSettingsDialog'
import { checkPermission, type PermissionStatus, requestPermission } from '@/platform/permissions'
import { dispatch, getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { changeAllowSaveImage } from './store/settingsActions'
import { selectAllowSaveImage } from './store/settingsSelectors'

/** Whether pictures are also saved on the phone, which takes the user's wish and the phone's leave. */
export function useSavePictures(): [isOn: boolean, change: () => void] {
  const isWished = useAppSelector(selectAllowSaveImage)
  const [status, setStatus] = useState<PermissionStatus>('denied')
  /** The user has pressed the switch, and the phone hasn't agreed yet. */
  const isPending = useRef(false)

  const [hear] = useState(() => (answer: PermissionStatus) => {
    setStatus(answer)
    if (answer !== 'granted' || !isPending.current) return
    isPending.current = false
    if (!selectAllowSaveImage(getState())) dispatch(changeAllowSaveImage())
  })
  useEffect(() => {
    const check = () => void checkPermission('photos').then(hear)
    check()
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') check()
    })
    return () => subscription.remove()
  }, [hear])

  const change = () => {
    if (status === 'granted') {
      dispatch(changeAllowSaveImage())
      return
    }
    isPending.current = true
    if (status === 'denied') void requestPermission('photos').then(hear)
    else openSettingsDialog(getLanguage(getState()), 'PHOTOS')
  }

  return [status === 'granted' && isWished, change]
}
