import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { onBack } from '../overlay/back'

/**
 * Runs the handler on the system's back button while the screen has the focus. Unless `isHandled` is
 * false, the press ends there and the screen doesn't go back by itself.
 */
export function useHardwareBackPress(handler: () => void, isHandled = true) {
  const navigation = useNavigation()
  const press = useEffectEvent(() => {
    if (!navigation.isFocused()) return false
    handler()
    return isHandled
  })
  // Only once: what opens above the screen later hears of the button first.
  useEffect(() => onBack(() => press()), [])
}
