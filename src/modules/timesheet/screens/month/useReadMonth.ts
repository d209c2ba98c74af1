import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { useReopening } from '@/navigation/reopening'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { EVENT_MONTH_SUMMARY } from '../../constants'
import { ACTIONS } from '../../store/actions'
import type { MonthKey } from '../../store/records'
import {
  loadingStateSelector,
  selectEntryChanges,
  selectIsMonthRead,
} from '../../store/timesheetSelectors'

/**
 * Reads a month whenever the user chooses it, and again when hours were logged since. One month is
 * read at a time, so it waits for the reading of another.
 */
export function useReadMonth(month: MonthKey) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isRead = useAppSelector(selectIsMonthRead(month))
  const entryChanges = useAppSelector(selectEntryChanges)
  const isReading = useAppSelector(
    state => loadingStateSelector(state).event === EVENT_MONTH_SUMMARY,
  )

  useReopening(() => dispatch(ACTIONS.requestMonth(month)))

  const asked = useRef<string>(undefined)
  useEffect(() => {
    const wanted = `${month} ${entryChanges}`
    if (!isFocused) {
      // A month that couldn't be read is asked for again at the next visit.
      if (!isRead) asked.current = undefined
    } else if (!isReading && asked.current !== wanted) {
      asked.current = wanted
      dispatch(ACTIONS.requestMonth(month))
    }
  }, [dispatch, month, entryChanges, isFocused, isRead, isReading])

  return isReading
}
