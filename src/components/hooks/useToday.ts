import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { today } from '@/modules/timesheet/dateKeys'

const MINUTE = 60_000

/** Today's date, also for a view that has been open since yesterday. */
export function useToday() {
  const [date, setDate] = useState(today)
  useEffect(() => {
    const look = () => setDate(today())
    const timer = setInterval(look, MINUTE)
    const subscription = AppState.addEventListener('change', look)
    return () => {
      clearInterval(timer)
      subscription.remove()
    }
  }, [])
  return date
}
