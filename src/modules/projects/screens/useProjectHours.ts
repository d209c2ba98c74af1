import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useToday } from '@/components/hooks/useToday'
import { selectHasTimesheetModuleAccess } from '@/modules/session/store/permissionsReducer'
import { weekKey } from '@/modules/timesheet/dateKeys'
import {
  processEntriesByStartHour,
  type TimesheetGridItem,
} from '@/modules/timesheet/entryPlacement'
import { ACTIONS } from '@/modules/timesheet/store/actions'
import type { WeekKey } from '@/modules/timesheet/store/records'
import {
  defaultStartTimeSelector,
  getStateTimesheetEntries,
} from '@/modules/timesheet/store/timesheetSelectors'
import { getState } from '@/store/handle'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { useProject } from '../components/useProject'
import { selectHoursPeriod, weeksOfThisMonth } from '../hoursPeriod'
import { ProjectActions } from '../store/projectActions'
import { LOADING_STATE, USER_ACCESS } from '../store/projectConstants'
import {
  getProjectHoursLoadingState,
  getUserAccess,
  getUserAccessLoadingState,
  selectOpenProjectId,
} from '../store/projectSelectors'

/**
 * The user's hours on the open project, the newest first. They lie in the timesheet's state, which is
 * this page's own as long as it is in front: nobody may take one project's hours for whole weeks.
 */
export function useProjectHours() {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const projectId = useProject(selectOpenProjectId)
  const hasHours = useAppSelector(selectHasTimesheetModuleAccess)
  const { accessHours } = useProject(getUserAccess)
  const isAccessRead = useProject(getUserAccessLoadingState) === LOADING_STATE.COMPLETED
  const isWanted = isFocused && hasHours && isAccessRead && accessHours !== USER_ACCESS.NONE
  // A page that stays open comes to weeks that it hasn't read.
  const week = weekKey(useToday())
  /** What was in sight when the page was left. */
  const period = useRef<WeekKey[]>([])

  // The next screen reads its own hours in an effect, which runs after this one has ended.
  useLayoutEffect(() => {
    if (!isFocused) return
    dispatch(ACTIONS.resetTimesheet())
    return () => {
      period.current = selectHoursPeriod(getState())
      dispatch(ACTIONS.resetTimesheet())
    }
  }, [dispatch, isFocused, projectId])

  const read = () => {
    if (!projectId) return
    const weeks = period.current.includes(week) ? period.current : weeksOfThisMonth()
    dispatch(ProjectActions.requestHours({ projectId, weeks }))
  }
  const visit = useEffectEvent(read)
  useEffect(() => {
    if (isWanted) visit()
  }, [isWanted, projectId, week])

  /** The sheet in which hours are logged. */
  const [entry, setEntry] = useState<{ isOpen: boolean; row?: TimesheetGridItem }>({
    isOpen: false,
  })
  const entries = useAppSelector(getStateTimesheetEntries)
  const defaultStartTime = useAppSelector(defaultStartTimeSelector)
  // The entry form may have brought whole weeks.
  const own = Object.values(entries)
    .flat()
    .filter(({ project }) => project?.id === projectId)
  return {
    rows: processEntriesByStartHour(own, defaultStartTime).sort((a, b) =>
      b.date.localeCompare(a.date),
    ),
    entry,
    open: (row?: TimesheetGridItem) => setEntry({ isOpen: true, row }),
    close: () => setEntry({ isOpen: false }),
    read,
    remove: ({ id, timesheetEntryId, date }: TimesheetGridItem) =>
      dispatch(ACTIONS.deleteEntry({ id, timesheetEntryId, date })),
    /** Reads one more week back, unless others are still on their way. */
    readPrevious: () => {
      if (projectId && getProjectHoursLoadingState(getState()) === LOADING_STATE.COMPLETED)
        dispatch(ProjectActions.requestHours({ projectId }))
    },
  }
}
