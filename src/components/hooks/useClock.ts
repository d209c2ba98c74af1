import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

const MINUTE = 60_000

function subscribe(look: () => void) {
  const timer = setInterval(look, MINUTE)
  const subscription = AppState.addEventListener('change', look)
  return () => {
    clearInterval(timer)
    subscription.remove()
  }
}

/**
 * What the clock says in some form, looked at every minute. A component that reads the clock by itself
 * goes on showing the moment at which it was drawn first.
 */
export const useClock = <Reading extends string | number>(read: () => Reading) =>
  useSyncExternalStore(subscribe, read)
