import { useEffect, useRef } from 'react'
import { dispatch } from '@/store/handle'
import { weekKey } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { DateKey, WeekKey } from '../store/records'

/**
 * A save that failed without an answer may have been carried out all the same. Whoever gives up on it,
 * and leaves its sheet, must see what is there. To be told how each save for a day has ended.
 */
export function useTruthAfterFailure() {
  const doubtful = useRef<WeekKey>(undefined)
  useEffect(
    () => () => {
      if (doubtful.current) dispatch(ACTIONS.requestWeeks([doubtful.current]))
    },
    [],
  )
  return (date: DateKey, succeeded: boolean) => {
    doubtful.current = succeeded ? undefined : weekKey(date)
  }
}
