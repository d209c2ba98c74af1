/*
 * Keeps the timesheet entries and the clocks that belong to them, with the routes to read and
 * change entries. An entry stores only its typed hours; its total is computed from these and its
 * clocks. A clock points to its entry, not the other way round, and removing either can take the
 * other along. Changes to an existing entry go through openEntry, which checks owner and period,
 * and the clock routes use the same helpers.
 */
import type { Call } from '../kernel/call.ts'
import { refused } from '../kernel/failure.ts'
import { isWorkday } from '../kernel/holidays.ts'
import {
  date,
  dateTime,
  inner,
  number,
  optional,
  parent,
  reference,
  text,
} from '../kernel/members.ts'
import { round, sum } from '../kernel/round.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, daysFrom, monday, today, weekday } from '../kernel/time.ts'
import { countFor } from './appModules.ts'
import { FJELLVIK } from './company.ts'
import { checkOpen, isLocked } from './periodStatus.ts'
import { projects } from './project.ts'

export const entries = table('entry', {
  date: date(),
  comment: text(),
  project: reference('project'),
  activity: reference('activity'),
  employee: reference('employee'),
  /** What was typed beside the clocks; below 0 when the sum was set lower than theirs. */
  typedHours: inner(number()),
})

/** A stretch of work. It belongs to an entry, or still runs and names its work itself. */
export const clocks = table('clock', {
  timeStart: dateTime(),
  timeStop: optional(dateTime()),
  date: date(),
  lunchBreakDuration: number(),
  timesheetEntry: parent('entry'),
  project: reference('project'),
  activity: reference('activity'),
  employee: reference('employee'),
})

export type Entry = Row<typeof entries.members>
export type Clock = Row<typeof clocks.members>

const HOUR = 60 * 60 * 1000

export const clocksOf = (entry: Entry) => clocks.filter(clock => clock.timesheetEntry === entry.id)

/**
 * A clock that still runs counts 0. Lunch is given in hours: 08:00 to 16:00 with 0.5 makes 7.5.
 */
const clockHours = ({ timeStart, timeStop, lunchBreakDuration }: Clock) =>
  timeStop ? (Date.parse(timeStop) - Date.parse(timeStart)) / HOUR - lunchBreakDuration : 0

const clockedHours = (entry: Entry) =>
  clocksOf(entry).reduce((sum, clock) => sum + clockHours(clock), 0)

/**
 * Rounded only here, after adding, so that thirds of an hour lose nothing clock by clock. The
 * floor is for typedHours below 0: with -1.5 typed and one clock of an hour left, the entry shows
 * 0 and not -0.5.
 */
export const hoursOf = (entry: Entry) => Math.max(0, round(entry.typedHours + clockedHours(entry)))

/**
 * An entry without a project gives 0, like one on an internal project.
 */
export const chargeableHoursOf = (entry: Entry) => {
  const project = projects.get(entry.project)
  return project && !project.isInternal ? hoursOf(entry) : 0
}

entries.workOut({
  hours: hoursOf,
  chargeableHours: chargeableHoursOf,
  locked: entry => isLocked(entry.employee, entry.date),
})
entries.contains({ timeClocks: clocksOf })
// Whoever sets the hours means the sum.
entries.accept('hours', number(), (entry, hours) => {
  // With 7.5 hours clocked, setting 6 stores -1.5, and the sum comes out at 6.
  entry.typedHours = hours - clockedHours(entry)
})

entries.whenRemoved(entry => {
  for (const clock of clocksOf(entry)) clocks.remove(clock)
})
clocks.whenRemoved(clock => {
  // The clock has left its table by now, or the last one would still be counted. When the entry
  // itself was removed first, none is found, and the two handlers do not go round in a circle.
  const entry = entries.get(clock.timesheetEntry)
  if (entry && !clocksOf(entry).length) entries.remove(entry)
})

/** The app posts an entry with these hours before it adds the first clock. */
const UNTYPED = 0.1

/** Makes a clock part of an entry. */
export function joinEntry(clock: Clock, entry: Entry) {
  // From here on the entry says whose work it is and on what; openClock in timeClock.ts goes by
  // timesheetEntry to tell where to look.
  Object.assign(clock, { timesheetEntry: entry.id, project: 0, activity: 0, employee: 0 })
  if (entry.typedHours === UNTYPED) entry.typedHours = 0
  return clock
}

/** One's own entry, of a day that can still be changed. */
export function openEntry(call: Call, id?: number) {
  const entry = call.own(call.find(entries, id))
  checkOpen(entry.employee, entry.date)
  return entry
}

/**
 * The first day is included, the last is not. Dates are texts like 2026-03-11, so comparing them
 * as text gives their order in time.
 */
export const entriesOf = (employee: number, from: string, until: string) =>
  entries
    .filter(entry => entry.employee === employee && from <= entry.date && entry.date < until)
    .sort((a, b) => a.date.localeCompare(b.date) || a.id - b.id)

get('timesheet/entry', ({ me, query }) => {
  const project = query.number('projectId')
  const activity = query.number('activityId')
  // The fallbacks sort before and after the dates in use, so a missing bound leaves that side
  // open.
  return entriesOf(me.id, query.date('dateFrom') ?? '', query.date('dateTo') ?? '9999').filter(
    entry =>
      (project === undefined || entry.project === project) &&
      (activity === undefined || entry.activity === activity),
  )
})

get('timesheet/entry/{id}', call => call.own(call.find(entries)))

countFor('timesheet', ({ id }) => sum(entriesOf(id, today(), addDays(today(), 1)), hoursOf))

/** The date in the body, on which the work is to stand. */
function checkDay({ me, body }: Call) {
  if (body.date !== undefined) checkOpen(me.id, date().read(body.date, 'date'))
}

post('timesheet/entry', call => {
  if (!call.body.date) throw refused('Dato mangler.')
  if (!reference('activity').read(call.body.activity, 'activity')) {
    throw refused('Aktivitet mangler.')
  }
  checkDay(call)
  return call.create(entries, { employee: call.me.id })
})

put('timesheet/entry/{id}', call => {
  const entry = openEntry(call)
  // openEntry has checked the day the entry stands on; this checks the one it moves to, so that
  // nothing moves into an approved period either.
  checkDay(call)
  return call.change(entries, entry)
})

del('timesheet/entry/{id}', call => entries.remove(openEntry(call)))

const KARI = 101
const VACATION = 513

interface Work {
  project?: number
  activity?: number
  hours?: number
  comment?: string
}

demoData(() => {
  const company = FJELLVIK
  const thisMonday = monday(today())
  /** The days of a week so many weeks from this one on which people work. */
  const workdays = (weeks: number) => daysFrom(addDays(thisMonday, 7 * weeks), 7).filter(isWorkday)
  const dayOf = (weeks: number, index: number) => addDays(thisMonday, 7 * weeks + index)

  const work = (employee: number, on: string, given: Work = {}) => {
    const { project = 2001, activity = 501, hours = 7.5, comment = '' } = given
    // Gives nothing on weekends and holidays; clock then passes over the undefined it receives.
    if (!isWorkday(on)) return undefined
    return entries.add({
      company,
      employee,
      date: on,
      project,
      activity,
      typedHours: hours,
      comment,
    })
  }
  const clock = (entry: Entry | undefined, start: string, stop: string, lunchBreakDuration = 0) => {
    if (!entry) return
    clocks.add({
      company,
      date: entry.date,
      timeStart: `${entry.date}T${start}:00`,
      timeStop: `${entry.date}T${stop}:00`,
      lunchBreakDuration,
      timesheetEntry: entry.id,
    })
  }

  work(KARI, dayOf(-1, 0), { comment: 'Vegger 2. etasje' })
  clock(work(KARI, dayOf(-1, 1), { hours: 0 }), '08:00', '16:00', 0.5)
  work(KARI, dayOf(-1, 2), { hours: 4 })
  work(KARI, dayOf(-1, 2), { project: 2003, activity: 502, hours: 3.5 })
  const thursday = work(KARI, dayOf(-1, 3), { hours: 0 })
  clock(thursday, '08:00', '11:30')
  clock(thursday, '12:00', '16:00')
  work(KARI, dayOf(-1, 4), { project: 0, activity: 511 })

  const vacation: Work = { project: 0, activity: VACATION }
  // Last week is written out above, and the week before it is left empty for her.
  for (let back = 3; back <= 60; back++) {
    for (const [index, on] of workdays(-back).entries()) {
      const isFree = back === 8 || (back === 6 && index === 0)
      // From five weeks back the project varies: 5 gives 2003, 6 gives 2001, 7 gives 2002.
      const project = back < 5 ? 2001 : 2001 + (back % 3)
      work(KARI, on, isFree ? vacation : { project })
    }
  }
  for (const on of workdays(8)) work(KARI, on, vacation)

  // Runs from 60 weeks back to the end of this week, cut off before today. Mondays get 8 hours
  // instead of 7.5, which is the extra time the month balances show.
  for (const on of daysFrom(addDays(thisMonday, -60 * 7), 61 * 7)) {
    if (on < today()) work(102, on, { hours: weekday(on) === 1 ? 8 : 7.5 })
  }
  for (const employee of [104, 105, 109, 111]) {
    for (const on of [...workdays(-2), ...workdays(-1)]) work(employee, on)
  }
})
