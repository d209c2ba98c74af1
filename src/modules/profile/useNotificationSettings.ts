import { useEffect, useRef } from 'react'
import { AppState } from 'react-native'
import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { openAppSettings } from '@/platform/links'
import { useAppDispatch } from '@/store/hooks'
import { checkNotificationsPermission } from './store/settingsActions'

/** Gives a function that opens the phone's own settings. Back from there, the permission is read again. */
export function useNotificationSettings(): () => Promise<void> {
  const dispatch = useAppDispatch()
  const isOpened = useRef(false)

  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active' || !isOpened.current) return
      isOpened.current = false
      dispatch(checkNotificationsPermission())
    })
    return () => subscription.remove()
  }, [dispatch])

  return async () => {
    isOpened.current = await openAppSettings()
    if (!isOpened.current) await showAlert(TEXT.ERROR, TEXT.ERROR_MESSAGE_CAN_NOT_OPEN_URL)
  }
}
