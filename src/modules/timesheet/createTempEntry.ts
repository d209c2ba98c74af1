import type { DateKey, TimesheetEntry } from './store/records'

/** Stands where a copy will appear, until the service has it. */
export const createTempEntry = (
  date: DateKey,
  hours: number,
  timeStart?: string,
  timeStop?: string,
): TimesheetEntry & { totalHours: number; lunchBreakDuration: number } => ({
  id: -1,
  date,
  hours,
  totalHours: hours,
  locked: false,
  lunchBreakDuration: 0,
  project: { id: -1, displayName: 'Loading...' },
  activity: { id: -1, name: 'Loading...' },
  timeClocks:
    timeStart && timeStop
      ? [{ id: -1, timeStart, timeStop, timesheetEntry: { id: -1 }, lunchBreakDuration: 0 }]
      : [],
})
