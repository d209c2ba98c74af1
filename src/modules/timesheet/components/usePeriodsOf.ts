import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { monthKey, weekKey } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { DateKey } from '../store/records'
import { selectIsMonthRead, selectIsWeekRead } from '../store/timesheetSelectors'

/** Reads the week and the month of a day where they are missing, while it is wanted. */
export function usePeriodsOf(date: DateKey, isWanted = true) {
  const dispatch = useAppDispatch()
  const week = weekKey(date)
  const month = monthKey(date)
  const isWeekMissing = !useAppSelector(selectIsWeekRead(week)) && isWanted
  const isMonthMissing = !useAppSelector(selectIsMonthRead(month)) && isWanted
  useEffect(() => {
    if (isWeekMissing) dispatch(ACTIONS.requestWeeks([week]))
  }, [dispatch, isWeekMissing, week])
  useEffect(() => {
    if (isMonthMissing) dispatch(ACTIONS.requestMonth(month))
  }, [dispatch, isMonthMissing, month])
}
