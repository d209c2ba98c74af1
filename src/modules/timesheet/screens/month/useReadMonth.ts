import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useOutcome } from '@/components/hooks/useOutcome'
import { useReopening } from '@/navigation/reopening'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { ACTIONS } from '../../store/actions'
import type { MonthKey } from '../../store/records'
import { selectEntryChanges, selectIsMonthRead } from '../../store/timesheetSelectors'

/** Reads a month whenever the user chooses it, and again when hours were logged since. */
export function useReadMonth(month: MonthKey) {
  const isFocused = useIsFocused()
  const isRead = useAppSelector(selectIsMonthRead(month))
  const entryChanges = useAppSelector(selectEntryChanges)
  const { isRunning, follow } = useOutcome(true)
  const read = () => follow(runAction(ACTIONS.requestMonth(month)))
  useReopening(read)

  const asked = useRef<string>(undefined)
  const readOnce = useEffectEvent(() => {
    const wanted = `${month} ${entryChanges}`
    // A month that couldn't be read is asked for again at the next visit.
    if (isRead && asked.current === wanted) return
    asked.current = wanted
    read()
  })
  useEffect(() => {
    if (isFocused) readOnce()
  }, [isFocused, month, entryChanges])

  return { isReading: isRunning, read }
}
