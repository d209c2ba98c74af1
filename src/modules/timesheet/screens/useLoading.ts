import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useToday } from '@/components/hooks/useToday'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useReopening } from '@/navigation/reopening'
import { dispatch, getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { runAction } from '@/store/watch'
import { isInFirstLoad, readAround } from '../components/readWeeks'
import { createWeekDays, weekKey, weeksAfter } from '../dateKeys'
import { ACTIONS } from '../store/actions'
import type { DateKey, WeekKey } from '../store/records'
import { getListOfWeekNumbers } from '../store/timesheetSelectors'
import { refresh } from './refresh'

function readAll() {
  const [from = ''] = createWeekDays(weeksAfter(weekKey(), -2))
  const to = createWeekDays(weeksAfter(weekKey(), 2)).at(-1) ?? from
  return runAction(ACTIONS.bootstrap(from, to))
}

const read = (week: WeekKey, isFirst: boolean) =>
  Promise.all([isFirst && readAll(), !(isFirst && isInFirstLoad(week)) && readAround(week)])

/**
 * Reads what a view needs to show a week, whenever the user comes to the view or to the week. Another
 * view may have emptied the state meanwhile, and what was read yesterday is read again. Tells whether
 * a reading is under way.
 */
export function useLoading(week: WeekKey) {
  const isFocused = useIsFocused()
  const today = useToday()
  const employeeId = useAppSelector(getEmployeeId)
  const loadedOn = useRef<DateKey>(undefined)

  // Which reading has ended.
  const wanted = `${employeeId} ${today} ${week}`
  const [ended, setEnded] = useState<string>()
  const newest = useRef<string>(undefined)
  if (!isFocused && ended) setEnded(undefined)

  useReopening(() => {
    // A new day's first visit reads everything by itself, right after this.
    if (loadedOn.current !== today) return
    refresh(week)
    // A refresh leaves them out, and the first reading may have failed.
    dispatch(ACTIONS.requestCompanySettings())
  })
  const load = useEffectEvent(() => {
    const isFirst = loadedOn.current !== today || !getListOfWeekNumbers(getState()).length
    loadedOn.current = today
    newest.current = wanted
    void read(week, isFirst).then(() => {
      // The week before may take longer than this one.
      if (newest.current === wanted) setEnded(wanted)
    })
  })
  useEffect(() => {
    if (isFocused) load()
  }, [isFocused, employeeId, today, week])

  return ended !== wanted
}
