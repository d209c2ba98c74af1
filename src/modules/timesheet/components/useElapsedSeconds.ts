import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import dayjs from '@/utils/dayjs'

const secondsSince = (timeStart?: string) =>
  timeStart ? Math.max(0, dayjs().diff(timeStart, 'second')) : 0

/** How long a time clock has been running. Read from the clock each time: a phone asleep counts nothing. */
export function useElapsedSeconds(timeStart?: string) {
  const [seconds, setSeconds] = useState(() => secondsSince(timeStart))
  useEffect(() => {
    if (!timeStart) return
    const count = () => setSeconds(secondsSince(timeStart))
    count()
    const timer = setInterval(count, 1000)
    const subscription = AppState.addEventListener('change', count)
    return () => {
      clearInterval(timer)
      subscription.remove()
    }
  }, [timeStart])
  return seconds
}
