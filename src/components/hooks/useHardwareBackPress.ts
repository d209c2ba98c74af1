import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { onBack } from '../overlay/back'

/**
 * Runs the handler on the system's back button while the screen has the focus. Unless `isHandled` is
 * false, the press ends there and the screen doesn't go back by itself.
 */
export function useHardwareBackPress(handler: () => void, isHandled = true) {
  // The focus effect runs again whenever its function is another one.
  useFocusEffect(
    useCallback(
      () =>
        onBack(() => {
          handler()
          return isHandled
        }),
      [handler, isHandled],
    ),
  )
}
