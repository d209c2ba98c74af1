import { getDurationAsHours } from '@/utils/dates'
import type { TimeClock } from './store/records'
import { roundToTwoDecimals } from './timeFormats'

export type StoppedClock = TimeClock & { timeStop: string }

export const isStopped = (clock: TimeClock): clock is StoppedClock => Boolean(clock.timeStop)

/** Hours from start to stop, with the lunch break. */
export const lengthOfClock = ({ timeStart, timeStop }: StoppedClock) =>
  roundToTwoDecimals(getDurationAsHours(timeStart, timeStop))

/** "HH:mm" as the service wrote it, whatever the phone's time zone. */
export const clockTimeOf = (dateTime: string) => dateTime.slice(11, 16)

export const isAnyEntryLoggedWithLunchBreak = (timeClocks: TimeClock[]) =>
  timeClocks.some(({ lunchBreakDuration = 0 }) => lunchBreakDuration > 0)

export function isTimeClockHoursEqualToEntryHours(hours: number, timeClocks: TimeClock[]) {
  const sum = timeClocks
    .filter(isStopped)
    .reduce((total, clock) => total + getDurationAsHours(clock.timeStart, clock.timeStop), 0)
  return hours === roundToTwoDecimals(sum)
}
