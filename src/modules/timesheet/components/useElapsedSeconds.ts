import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { useAppSelector } from '@/store/hooks'
import dayjs from '@/utils/dayjs'
import type { RunningStopWatch } from '../store/records'
import { settingsForCurrentEmployeeSelector } from '../store/timesheetSelectors'

const secondsSince = (start?: string | number) =>
  start ? Math.max(0, dayjs().diff(start, 'second')) : 0

/** How long a time clock has been running. Read from the clock each time: a phone asleep counts nothing. */
export function useElapsedSeconds(running?: Pick<RunningStopWatch, 'id' | 'timeStart'>) {
  const { startedClock } = useAppSelector(settingsForCurrentEmployeeSelector)
  const start = startedClock?.id === running?.id ? startedClock?.moment : running?.timeStart
  const [seconds, setSeconds] = useState(() => secondsSince(start))
  useEffect(() => {
    if (!start) return
    const count = () => setSeconds(secondsSince(start))
    count()
    const timer = setInterval(count, 1000)
    const subscription = AppState.addEventListener('change', count)
    return () => {
      clearInterval(timer)
      subscription.remove()
    }
  }, [start])
  return seconds
}
