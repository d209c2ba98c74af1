import { BackHandler } from 'react-native'

/**
 * Hears the system's back button: the newest listener first, then the older ones until one returns
 * true. If none does, the screen goes back. Returns the way to stop it.
 */
export function onBack(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
  return () => subscription.remove()
}
