import { runAction } from '@/store/watch'
import { alerts, FAULTS, openTimesheet, service } from '@/testing/testTimesheet'
import { createWeekDays } from '../dateKeys'
import { processEntriesByStartHour } from '../entryPlacement'
import { ACTIONS } from './actions'
import type { TimesheetEntry } from './records'
import { getStateTimesheetEntries, selectCanCopyLastWeek } from './timesheetSelectors'

const LAST_WEEK = '2025-10'
const THIS_WEEK = '2025-11'
const [MONDAY = '', TUESDAY = '', WEDNESDAY = '', THURSDAY = '', FRIDAY = ''] =
  createWeekDays(THIS_WEEK)

type Timesheet = Awaited<ReturnType<typeof openTimesheet>>

const told = ({ date, project, activity, hours, comment, timeClocks }: TimesheetEntry) =>
  [
    `${date} ${project?.id ?? 0}/${activity.id} ${hours} h`,
    comment,
    ...timeClocks.map(({ timeStart, timeStop }) => `${timeStart.slice(11)}-${timeStop?.slice(11)}`),
  ].join(' ')

const entriesOf = ({ getState }: Timesheet, week: string) =>
  createWeekDays(week).flatMap(date => getStateTimesheetEntries(getState())[date] ?? [])

const onService = async ({ held }: Timesheet) => (await held(MONDAY, '2025-03-17')).map(told)

async function openWeeks() {
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks([LAST_WEEK, THIS_WEEK]))
  return timesheet
}

const copyLastWeek = (timesheet: Timesheet) =>
  runAction(ACTIONS.copyLastWeek(entriesOf(timesheet, LAST_WEEK)))

const COPIED_WEEK = [
  `${MONDAY} 2001/501 7.5 h Vegger 2. etasje`,
  `${TUESDAY} 2001/501 7.5 h  08:00:00-16:00:00`,
  `${WEDNESDAY} 2001/501 4 h `,
  `${WEDNESDAY} 2003/502 3.5 h `,
  `${THURSDAY} 2001/501 7.5 h  08:00:00-11:30:00 12:00:00-16:00:00`,
  `${FRIDAY} 0/511 7.5 h `,
]

describe('last week', () => {
  it('is copied once, however often the button is pressed', async () => {
    const timesheet = await openWeeks()
    expect(selectCanCopyLastWeek(THIS_WEEK)(timesheet.getState())).toBe(true)
    expect(await Promise.all([copyLastWeek(timesheet), copyLastWeek(timesheet)])).toEqual([
      true,
      false,
    ])
    expect(await onService(timesheet)).toEqual(COPIED_WEEK)
    expect(entriesOf(timesheet, THIS_WEEK).map(told)).toEqual(COPIED_WEEK)
    expect(selectCanCopyLastWeek(THIS_WEEK)(timesheet.getState())).toBe(false)
  })

  it('keeps hours that are not the sum of their clocks', async () => {
    const saturday = '2025-03-08'
    const work = { project: 2001, activity: 501, date: saturday, hours: 4 }
    const { id } = await service.add('entry', work)
    const [timeStart, timeStop] = [`${saturday}T08:00:00`, `${saturday}T10:00:00`]
    const clock = { timesheetEntry: id, date: saturday, timeStart, timeStop }
    await service.add('clock', { ...clock, employee: undefined })
    const timesheet = await openWeeks()
    await copyLastWeek(timesheet)
    expect(await onService(timesheet)).toEqual([...COPIED_WEEK, '2025-03-15 2001/501 6 h '])
  })

  // Two requests for each of the first entries: the fault comes before, within and after them.
  const faults = [0, 1, 2, 3, 5, 7, 8, 9].flatMap(requests => [
    { requests, fault: { status: 500, times: 1 } },
    { requests, fault: { drop: true, times: 0 } },
    { requests, fault: { isUnheard: true, drop: true, times: 0 } },
  ])
  it.each(faults)('is offered again only where nothing has arrived: %j', async one => {
    const timesheet = await openWeeks()
    const isOffered = () => selectCanCopyLastWeek(THIS_WEEK)(timesheet.getState())
    await service.fault(one.requests, one.fault)
    await copyLastWeek(timesheet)
    await service.endRules()

    const arrived = await onService(timesheet)
    expect(isOffered() && arrived.length > 0).toBe(false)
    // Only who has lost the connection can't take back the entry whose clock was refused.
    const whole = one.fault.drop ? arrived.slice(0, -1) : arrived
    expect(whole).toEqual(COPIED_WEEK.slice(0, whole.length))

    await runAction(ACTIONS.requestWeeks([THIS_WEEK]))
    expect(entriesOf(timesheet, THIS_WEEK).map(told)).toEqual(arrived)
    expect(isOffered()).toBe(arrived.length === 0)
  })
})

describe('one entry', () => {
  /** A clock of last Thursday, as the hour grid shows it. */
  const morning = (timesheet: Timesheet) => {
    const [item] = processEntriesByStartHour(
      entriesOf(timesheet, LAST_WEEK).filter(({ timeClocks }) => timeClocks.length === 2),
    )
    return item!
  }

  const seed = async (start: string, comment = 'stays') => {
    const pair = { project: 2001, activity: 501, date: FRIDAY, comment }
    const { id } = await service.add('entry', pair)
    await service.add('clock', {
      employee: undefined,
      timesheetEntry: id,
      date: FRIDAY,
      timeStart: `${FRIDAY}T${start}:00`,
      timeStop: `${FRIDAY}T12:00:00`,
    })
  }

  it('joins the day of its project and leaves its comment alone', async () => {
    await seed('11:45')
    const timesheet = await openWeeks()
    const copy = ACTIONS.copyEntry({ entry: morning(timesheet), date: FRIDAY })
    expect(await runAction(copy)).toBe(true)
    const day = [`${FRIDAY} 2001/501 3.75 h stays 11:45:00-12:00:00 08:00:00-11:30:00`]
    expect(await onService(timesheet)).toEqual(day)
    expect(entriesOf(timesheet, THIS_WEEK).map(told)).toEqual(day)
  })

  it('is as long as before when its clock was stopped after midnight', async () => {
    const timesheet = await openWeeks()
    const entry = {
      ...morning(timesheet),
      timeStart: `${WEDNESDAY}T22:00:00`,
      timeStop: `${THURSDAY}T01:30:00`,
    }
    expect(await runAction(ACTIONS.copyEntry({ entry, date: FRIDAY }))).toBe(true)
    const day = [`${FRIDAY} 2001/501 3.5 h  22:00:00-01:30:00`]
    expect(await onService(timesheet)).toEqual(day)
    expect(entriesOf(timesheet, THIS_WEEK).map(told)).toEqual(day)
  })

  it('is not copied where it stands already, also in a week not read before', async () => {
    await seed('08:00')
    const timesheet = await openTimesheet()
    await runAction(ACTIONS.requestWeeks([LAST_WEEK]))
    const copy = ACTIONS.copyEntry({ entry: morning(timesheet), date: FRIDAY })
    expect(await runAction(copy)).toBe(false)
    expect(alerts).toEqual(['Føringen er allerede logget på den dagen.'])
    expect(entriesOf(timesheet, THIS_WEEK)).toHaveLength(1)
    expect(await onService(timesheet)).toHaveLength(1)
  })

  it('goes to the rest of the week where it is missing, with no hours left of a refused copy', async () => {
    await seed('08:00')
    const timesheet = await openWeeks()
    await service.rule({ method: 'POST', path: 'timesheet/timeClock', status: 500 })
    const entry = morning(timesheet)
    const dates = [WEDNESDAY, THURSDAY, FRIDAY]
    expect(await runAction(ACTIONS.copyEntryToRestOfWeek({ entry, dates }))).toBe(false)
    const arrived = [
      `${THURSDAY} 2001/501 3.5 h  08:00:00-11:30:00`,
      `${FRIDAY} 2001/501 4 h stays 08:00:00-12:00:00`,
    ]
    expect(await onService(timesheet)).toEqual(arrived)
    expect(entriesOf(timesheet, THIS_WEEK).map(told)).toEqual(arrived)
  })

  it('is not copied where it stands already, though the timesheet is left meanwhile', async () => {
    await seed('08:00')
    const timesheet = await openWeeks()
    const dates = [WEDNESDAY, THURSDAY, FRIDAY]
    const copying = runAction(ACTIONS.copyEntryToRestOfWeek({ entry: morning(timesheet), dates }))
    timesheet.dispatch(ACTIONS.resetTimesheet())
    expect(await copying).toBe(true)
    expect(await onService(timesheet)).toHaveLength(dates.length)
  })

  it.each(FAULTS)(
    'is there once on each day when its copy is made again after a fault: %j',
    async fault => {
      const kinds = [
        ['7.5 h Vegger 2. etasje', (timesheet: Timesheet) => entriesOf(timesheet, LAST_WEEK)[0]!],
        ['3.5 h  08:00:00-11:30:00', morning],
      ] as const
      for (const [work, entryOf] of kinds) {
        await service.reset()
        const timesheet = await openWeeks()
        const dates = [WEDNESDAY, THURSDAY, FRIDAY]
        const copy = () =>
          runAction(ACTIONS.copyEntryToRestOfWeek({ entry: entryOf(timesheet), dates }))
        await service.fault(1, fault)
        const isDone = await copy()
        await service.endRules()
        expect(isDone || (await copy())).toBe(true)
        expect(await onService(timesheet)).toEqual(dates.map(date => `${date} 2001/501 ${work}`))
      }
    },
  )

  it('is there once on each day when it is copied again because the week could not be read', async () => {
    const timesheet = await openWeeks()
    const entry = entriesOf(timesheet, LAST_WEEK).at(-1)
    const dates = [WEDNESDAY, THURSDAY, FRIDAY]
    const copy = () => runAction(ACTIONS.copyEntryToRestOfWeek({ entry: entry!, dates }))
    await service.fault(dates.length, { drop: true, times: 0 })
    await copy()
    await service.endRules()
    await copy()
    expect(await onService(timesheet)).toHaveLength(dates.length)
    // Whoever has been told that they are there wants them twice.
    await copy()
    expect(await onService(timesheet)).toHaveLength(2 * dates.length)
  })
})
