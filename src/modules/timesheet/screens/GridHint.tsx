import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { seenFlagsActions } from '@/store/seenFlagsSlice'
import { InfoMessage } from '../components/InfoMessage'

/** Tells once of the hour grid, which the settings switch on. */
export function GridHint() {
  const dispatch = useAppDispatch()
  const isSeen = useAppSelector(({ seenFlags }) => seenFlags.timesheetGridInfoSeen)
  return (
    <InfoMessage
      visible={!isSeen}
      title="TIMESHEET_GRID_INFO_TITLE"
      text="TIMESHEET_GRID_INFO_TEXT"
      onDismiss={() => dispatch(seenFlagsActions.timesheetGridInfoSeen())}
    />
  )
}
