import { useEffect, useState } from 'react'
import { AppState } from 'react-native'

/** Whether the app is the one in front. */
export function useIsForeground() {
  const [isForeground, setForeground] = useState(true)
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state =>
      setForeground(state === 'active'),
    )
    return () => subscription.remove()
  }, [])
  return isForeground
}
