import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'
import { today } from '@/utils/dates'

const MINUTE = 60_000

function subscribe(look: () => void) {
  const timer = setInterval(look, MINUTE)
  const subscription = AppState.addEventListener('change', look)
  return () => {
    clearInterval(timer)
    subscription.remove()
  }
}

/** Today's date ("YYYY-MM-DD"), also for a view that has been open since yesterday. */
export const useToday = () => useSyncExternalStore(subscribe, today)
