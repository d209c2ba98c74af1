import { useClock } from '@/components/hooks/useClock'
import { LineRow } from '@/components/rows/LineRow'
import { useTranslate } from '@/i18n/useTranslate'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { selectIsApproved } from '@/modules/timesheet/components/selectIsApproved'
import type { TimesheetGridItem } from '@/modules/timesheet/entryPlacement'
import { clockTimeOf } from '@/modules/timesheet/timeClocks'
import { useAppSelector } from '@/store/hooks'
import { calendarDay } from '@/utils/dates'
import { USER_ACCESS } from '../store/projectConstants'
import { getUserAccess } from '../store/projectSelectors'
import { useProject } from './useProject'

type HourRowProps = {
  data: TimesheetGridItem
  isLoading: boolean
  onPress: (row: TimesheetGridItem) => void
  onDelete: (row: TimesheetGridItem) => void
}

/** A stretch of work on the project. What has been approved stays as it is. */
export function HourRow({ data: row, isLoading, onPress, onDelete }: HourRowProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const { accessHours } = useProject(getUserAccess)
  const isLocked = useAppSelector(selectIsApproved(row.date)) || row.locked
  const { timeStart, timeStop, hours, activity } = row
  const day = useClock(() => calendarDay(row.date, language))
  const value =
    timeStart && timeStop
      ? `${clockTimeOf(timeStart)}-${clockTimeOf(timeStop)}`
      : `${hours} ${translate('LOG_HOUR')}`
  return (
    <LineRow
      name={day}
      fullName={`${day}, ${value}`}
      value={value}
      detail={activity.name}
      isLocked={isLocked}
      isDisabled={isLocked || isLoading || isReadOnly || accessHours !== USER_ACCESS.WRITE}
      onPress={() => onPress(row)}
      onDelete={() => onDelete(row)}
    />
  )
}
