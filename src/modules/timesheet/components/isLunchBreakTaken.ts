import type { TimeClock } from '../store/records'
import { isAnyEntryLoggedWithLunchBreak } from '../timeClocks'

/** A pair has one lunch break a day: once another clock has it, it can't be given again. */
export const isLunchBreakTaken = (
  logged: { timeClocks: TimeClock[] } | undefined,
  editing: { lunchBreakDuration?: number } | undefined,
) =>
  !editing?.lunchBreakDuration &&
  logged !== undefined &&
  isAnyEntryLoggedWithLunchBreak(logged.timeClocks)
