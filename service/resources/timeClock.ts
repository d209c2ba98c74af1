/*
 * Starts, stops, corrects and removes the clocks by which an employee records work. A clock
 * without an entry is running and names its employee, project and activity itself; stopping it
 * hands these over to a timesheet entry. Starting a clock stops the one that runs.
 */
import type { Call } from '../kernel/call.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { dateTimeOf, now, today } from '../kernel/time.ts'
import { activities } from './activity.ts'
import { checkOpen } from './periodStatus.ts'
import { projects } from './project.ts'
import { clocks, clocksOf, entries, joinEntry, openEntry } from './timesheetEntry.ts'
import type { Clock } from './timesheetEntry.ts'

const runningClock = (employee: number) =>
  clocks.find(clock => clock.employee === employee && !clock.timesheetEntry)

/** One's own clock, of a day that can still be changed. */
function openClock(call: Call) {
  const clock = call.find(clocks)
  // A clock that has joined an entry no longer holds its employee, so its owner and day are
  // checked through the entry.
  if (clock.timesheetEntry) {
    openEntry(call, clock.timesheetEntry)
  } else {
    const { employee, date } = call.own(clock)
    checkOpen(employee, date)
  }
  return clock
}

/** Ends a running clock; its work joins an entry of the same kind that has clocks, or a new one. */
function stop(clock: Clock) {
  clock.timeStop = dateTimeOf(now())
  // Read before joinEntry sets employee, project and activity to 0 on the clock.
  const { company, employee, project, activity, date } = clock
  // An entry with typed hours alone is passed over, and a new one is made beside it.
  const entry =
    entries.find(
      each =>
        each.employee === employee &&
        each.project === project &&
        each.activity === activity &&
        each.date === date &&
        clocksOf(each).length > 0,
    ) ?? entries.add({ company, employee, project, activity, date })
  return joinEntry(clock, entry)
}

get('timesheet/timeClock/present', ({ me }) => runningClock(me.id) ?? null)

put('timesheet/timeClock/:start', call => {
  const { me, query } = call
  const date = query.date('date') ?? today()
  checkOpen(me.id, date)
  const activity = call.find(activities, query.number('activityId') ?? 0).id
  const projectId = query.number('projectId')
  const project = projectId ? call.find(projects, projectId).id : 0
  const lunchBreakDuration = query.number('lunchBreakDuration') ?? 0
  // Everything in the request has been looked up by now, so an unknown activity or project does
  // not stop the running clock.
  const running = runningClock(me.id)
  if (running) stop(running)
  return clocks.add({
    company: me.company,
    employee: me.id,
    activity,
    project,
    date,
    lunchBreakDuration,
    timeStart: dateTimeOf(now()),
  })
})

put('timesheet/timeClock/{id}/:stop', call => {
  const clock = openClock(call)
  // Stopping a second time keeps the first stop time.
  return clock.timesheetEntry ? clock : stop(clock)
})

post('timesheet/timeClock', call => {
  const { timesheetEntry } = clocks.members
  const entry = openEntry(call, timesheetEntry.read(call.body.timesheetEntry, 'timesheetEntry'))
  return joinEntry(call.create(clocks), entry)
})

put('timesheet/timeClock/{id}', call => {
  // Only these three can change; the day and the entry stay.
  const { timeStart, timeStop, lunchBreakDuration } = call.body
  const clock = openClock(call)
  return call.change(clocks, clock, { timeStart, timeStop, lunchBreakDuration })
})

del('timesheet/timeClock/{id}', call => clocks.remove(openClock(call)))
