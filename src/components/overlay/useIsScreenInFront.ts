import { NavigationContext } from '@react-navigation/native'
import { useContext, useSyncExternalStore } from 'react'

/** Whether the screen that an overlay belongs to is in front. What the app itself draws belongs to none. */
export function useIsScreenInFront() {
  const navigation = useContext(NavigationContext)
  const subscribe = (listener: () => void) => {
    const stops = (['focus', 'blur'] as const).map(event =>
      navigation?.addListener(event, listener),
    )
    return () => stops.forEach(stop => stop?.())
  }
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true)
}
