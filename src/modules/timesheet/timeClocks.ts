import { getDurationAsHours } from '@/utils/dates'
import { isSamePair, type Pair } from './pairs'
import type { TimeClock, TimesheetEntry } from './store/records'
import { roundToTwoDecimals } from './timeFormats'

export type StoppedClock = TimeClock & { timeStop: string }

export const isStopped = (clock: TimeClock): clock is StoppedClock => Boolean(clock.timeStop)

/** Hours from start to stop, with the lunch break. */
export const lengthOfClock = ({ timeStart, timeStop }: StoppedClock) =>
  roundToTwoDecimals(getDurationAsHours(timeStart, timeStop))

/** The local time alone; the service may write its time zone behind it. */
const localTime = (dateTime: string) => dateTime.slice(0, 19)

/**
 * Hours from start to stop as a clock on the wall shows them: one more or one less than were worked in
 * the night in which the clocks change.
 */
export const hoursOnWall = ({ timeStart, timeStop }: StoppedClock) =>
  roundToTwoDecimals(getDurationAsHours(`${localTime(timeStart)}Z`, `${localTime(timeStop)}Z`))

export const isSameSpan = (
  first: Pick<TimeClock, 'timeStart' | 'timeStop'>,
  second: Pick<TimeClock, 'timeStart' | 'timeStop'>,
) =>
  localTime(first.timeStart) === localTime(second.timeStart) &&
  localTime(first.timeStop ?? '') === localTime(second.timeStop ?? '')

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

const workedHours = (timeClocks: TimeClock[]) =>
  timeClocks
    .filter(isStopped)
    .reduce((sum, clock) => sum + lengthOfClock(clock) - (clock.lunchBreakDuration ?? 0), 0)

/** Hours can be set apart from the clocks, as when a clock was forgotten. Allows for rounding. */
export const isSumOfClocks = ({ hours, timeClocks }: TimesheetEntry) =>
  timeClocks.some(isStopped) && Math.abs(hours - workedHours(timeClocks)) < 0.05

export const hoursBesideClocks = ({ hours, timeClocks }: TimesheetEntry) =>
  roundToTwoDecimals(hours - workedHours(timeClocks))

/** An entry needs hours before its first clock; the service counts these as none. */
export const HOURS_BEFORE_FIRST_CLOCK = 0.1

/**
 * The day's entry that a new clock of a project and activity joins: one with clocks, or one that still waits for
 * its first. Plain hours stay apart: the service deletes an entry with its last clock, so they would be gone once
 * that clock is moved, deleted or taken back.
 */
export function findEntryToJoin(entries: TimesheetEntry[] | undefined, pair: Pair) {
  const ofPair = entries?.filter(entry => isSamePair(entry, pair))
  return (
    ofPair?.find(({ timeClocks }) => timeClocks.length > 0) ??
    // Somebody may also have worked for just six minutes.
    ofPair?.find(({ hours }) => hours === HOURS_BEFORE_FIRST_CLOCK)
  )
}

/** The entry after one of its clocks was added, changed or, without a clock, removed. */
export function withClock(entry: TimesheetEntry, clockId: number, clock?: TimeClock) {
  const timeClocks = [...entry.timeClocks]
  const index = timeClocks.findIndex(({ id }) => id === clockId)
  timeClocks.splice(index < 0 ? timeClocks.length : index, 1, ...(clock ? [clock] : []))
  const typed = hoursBesideClocks(entry)
  const hours = (typed === HOURS_BEFORE_FIRST_CLOCK ? 0 : typed) + workedHours(timeClocks)
  return { ...entry, timeClocks, hours: roundToTwoDecimals(hours) }
}
