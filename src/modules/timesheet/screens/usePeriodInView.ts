import { useState } from 'react'

/**
 * The week or month that a view shows, at first the present one. Whoever was looking at the present
 * one goes on looking at it when the next has begun.
 */
export function usePeriodInView(present: string) {
  const [period, setPeriod] = useState(present)
  const [lastPresent, setLastPresent] = useState(present)
  if (lastPresent !== present) {
    setLastPresent(present)
    if (period === lastPresent) setPeriod(present)
  }
  return [period, setPeriod] as const
}
