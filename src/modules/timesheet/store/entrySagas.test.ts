import { runAction } from '@/store/watch'
import { ACTIONS } from './actions'
import type { TimesheetEntry, TimesheetEntryDraft } from './records'
import { openTimesheet, service } from './testTimesheet'
import { getStateTimesheetEntries, selectIsEntryHeld } from './timesheetSelectors'

const DAY = '2025-03-12'
const NEXT_DAY = '2025-03-13'

const project = { id: 2001, displayName: 'Nybygg' }
const other = { id: 2003, displayName: 'Rehabilitering av skole' }
const activity = { id: 501, name: 'Montering' }

const draft = (more: Partial<TimesheetEntryDraft> = {}): TimesheetEntryDraft => ({
  project,
  activity,
  date: DAY,
  hours: 2.5,
  comment: 'new',
  color: '#FEAA95',
  isTimeClock: false,
  timeStart: '',
  timeStop: '',
  isCommentDirty: true,
  isOverNightHours: false,
  lunchBreakDuration: 0,
  ...more,
})

const clock = (timeStart: string, timeStop: string, more: Partial<TimesheetEntryDraft> = {}) =>
  draft({ hours: 0.1, isTimeClock: true, timeStart, timeStop, ...more })

const overnight = (more: Partial<TimesheetEntryDraft> = {}) =>
  clock('22:00', '02:00', { isOverNightHours: true, ...more })

/** "12 Nybygg 2.5 h, new, 08:00-10:30": what matters of an entry. */
const told = ({ date, project: on, hours, comment, timeClocks }: TimesheetEntry) =>
  [
    `${date.slice(-2)} ${on?.displayName} ${hours} h`,
    comment,
    ...timeClocks.map(({ timeStart, timeStop = '' }) =>
      [timeStart, timeStop].map(time => time.slice(11, 16)).join('-'),
    ),
  ].join(', ')

type Timesheet = Awaited<ReturnType<typeof openTimesheet>>

const onService = async ({ held }: Timesheet) => (await held(DAY, '2025-03-14')).map(told).sort()
const inState = ({ getState }: Timesheet) => {
  const entries = getStateTimesheetEntries(getState())
  return [DAY, NEXT_DAY]
    .flatMap(date => entries[date] ?? [])
    .map(told)
    .sort()
}

const WORK = { project: project.id, activity: activity.id, date: DAY, comment: 'old' }

/** An entry of plain hours that is there already. */
const seedHours = async () => ({ id: (await service.add('entry', { ...WORK, hours: 4 })).id })

/** An entry with clocks that is there already; gives the first clock. */
const seedClocks = async (...times: [string, string][]) => {
  const { id: timesheetEntryId } = await service.add('entry', WORK)
  const clocks = []
  for (const [start, stop] of times) {
    clocks.push(
      await service.add('clock', {
        employee: undefined,
        timesheetEntry: timesheetEntryId,
        date: DAY,
        timeStart: `${DAY}T${start}:00`,
        timeStop: `${DAY}T${stop}:00`,
      }),
    )
  }
  return { id: clocks[0]?.id, timesheetEntryId }
}

type Ids = { id?: number; timesheetEntryId?: number }

const saves: {
  name: string
  seed?: () => Promise<Ids>
  item: (seeded: Ids) => TimesheetEntryDraft
  result: string[]
}[] = [
  { name: 'new hours', item: () => draft(), result: ['12 Nybygg 2.5 h, new'] },
  {
    name: 'a new clock',
    item: () => clock('08:00', '10:30'),
    result: ['12 Nybygg 2.5 h, new, 08:00-10:30'],
  },
  {
    name: "a new clock beside the day's others",
    seed: () => seedClocks(['07:00', '08:00']),
    item: () => clock('08:00', '10:30'),
    result: ['12 Nybygg 3.5 h, new, 07:00-08:00, 08:00-10:30'],
  },
  {
    name: 'work over midnight',
    item: () => overnight(),
    result: ['12 Nybygg 2 h, new, 22:00-23:59', '13 Nybygg 2 h, new, 00:00-02:00'],
  },
  {
    name: "work over midnight beside the day's clocks",
    seed: () => seedClocks(['07:00', '08:00']),
    item: () => overnight(),
    result: ['12 Nybygg 3 h, new, 07:00-08:00, 22:00-23:59', '13 Nybygg 2 h, new, 00:00-02:00'],
  },
  {
    name: 'a clock that now runs over midnight',
    seed: () => seedClocks(['20:00', '21:00'], ['07:00', '08:00']),
    item: ids => overnight(ids),
    result: ['12 Nybygg 3 h, new, 22:00-23:59, 07:00-08:00', '13 Nybygg 2 h, new, 00:00-02:00'],
  },
  {
    name: 'hours moved to another project',
    seed: seedHours,
    item: ids => draft({ ...ids, project: other }),
    result: ['12 Rehabilitering av skole 2.5 h, new'],
  },
  {
    name: 'one of two clocks moved to another project',
    seed: () => seedClocks(['07:00', '08:00'], ['12:00', '13:00']),
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: ['12 Nybygg 1 h, old, 12:00-13:00', '12 Rehabilitering av skole 1 h, new, 07:00-08:00'],
  },
  {
    name: 'a clock moved to another project and over midnight',
    seed: () => seedClocks(['07:00', '08:00']),
    item: ids => overnight({ ...ids, project: other }),
    result: [
      '12 Rehabilitering av skole 2 h, new, 22:00-23:59',
      '13 Rehabilitering av skole 2 h, new, 00:00-02:00',
    ],
  },
]

/** Saves as the form does: hours that a failed move has deleted are new ones from then on. */
async function save({ getState }: Timesheet, item: TimesheetEntryDraft) {
  const isThere = selectIsEntryHeld(item)(getState())
  return runAction(
    ACTIONS.createOrUpdateEntry({
      timesheetEntry: isThere ? item : { ...item, id: 0, timesheetEntryId: undefined },
      isChangingProjectOrActivity: !isThere || item.project !== project,
    }),
  )
}

const start = async (seed?: () => Promise<Ids>) => {
  await service.reset()
  const seeded = (await seed?.()) ?? {}
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  await service.requests()
  return { timesheet, seeded }
}

describe.each(saves)('$name', ({ seed, item, result }) => {
  it('is held once, whichever request fails before the save is tried again', async () => {
    const { timesheet, seeded } = await start(seed)
    expect(await save(timesheet, item(seeded))).toBe(true)
    expect(await onService(timesheet)).toEqual(result)
    expect(inState(timesheet)).toEqual(result)

    const calls = (await service.requests()).filter(request => request.includes(' timesheet/'))
    for (const [index, call] of calls.entries()) {
      for (const fault of [
        { status: 500, times: 1 },
        { drop: true, times: 0 },
      ]) {
        const again = await start(seed)
        if (index) await service.rule({ path: 'timesheet/*', times: index })
        await service.rule({ path: 'timesheet/*', ...fault })
        const draft = item(again.seeded)
        const succeeded = await save(again.timesheet, draft)
        await service.endRules()
        const when = `${call} ${JSON.stringify(fault)}`
        if (!succeeded) expect([when, await save(again.timesheet, draft)]).toEqual([when, true])
        expect([when, ...(await onService(again.timesheet))]).toEqual([when, ...result])
        expect([when, ...inState(again.timesheet)]).toEqual([when, ...result])
      }
    }
  })
})
