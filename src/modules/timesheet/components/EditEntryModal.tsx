import type { DateKey, TimesheetActivity, TimesheetProject } from '../store/records'

/**
 * What the form opens on: an entry, a block of an hour grid, a suggestion, or a free hour of a grid,
 * which has neither project nor activity.
 */
export type EditedItem = {
  date: DateKey
  /** 0 or missing for a new one. */
  id?: number
  timesheetEntryId?: number
  project?: TimesheetProject | null
  activity?: TimesheetActivity
  hours?: number
  comment?: string
  timeStart?: string
  timeStop?: string
  lunchBreakDuration?: number
  locked?: boolean
}

export type EditEntryModalProps = {
  isVisible: boolean
  /** Nothing for a new entry. */
  editing?: EditedItem
  /** The day of the entry. Without it the form asks for the day. */
  currentDate?: DateKey
  /** Opened from a project, whose item is edited: the project can't be changed. */
  isFromProjectModule?: boolean
  onClose: () => void
}

export const EditEntryModal = (_: EditEntryModalProps) => null
