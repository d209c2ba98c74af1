import { selectIsNetworkOut } from '@/store/toastSlice'
import { runAction } from '@/store/watch'
import { FAULTS, openTimesheet, service } from '@/testing/testTimesheet'
import { ACTIONS } from './actions'
import type { TimesheetEntry, TimesheetEntryDraft } from './records'
import {
  getStateTimesheetEntries,
  loadingStateSelector,
  selectIsWeekRead,
  selectKnownIds,
} from './timesheetSelectors'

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
const seedHours = async (hours = 4) => ({ id: (await service.add('entry', { ...WORK, hours })).id })

/** An entry with clocks that is there already; gives the first clock. */
const seedClocks = async (...times: [string, string][]) => seedClocksOf({}, ...times)

const seedClocksOf = async (
  more: Partial<typeof WORK & { hours: number }>,
  ...times: [string, string][]
) => {
  const { id: timesheetEntryId } = await service.add('entry', { ...WORK, ...more })
  const clocks = []
  for (const [start, stop] of times) {
    clocks.push(
      await service.add('clock', {
        employee: undefined,
        timesheetEntry: timesheetEntryId,
        date: DAY,
        timeStart: `${DAY}T${start}:00`,
        timeStop: `${stop < start ? NEXT_DAY : DAY}T${stop}:00`,
      }),
    )
  }
  return { id: clocks[0]?.id, timesheetEntryId }
}

/** An entry with a clock on another day, at noon unless told. */
const seedClockOn = async (date: string, start = '12:00', stop = '13:00') => {
  const { id: timesheetEntry } = await service.add('entry', { ...WORK, date })
  const times = { timeStart: `${date}T${start}:00`, timeStop: `${date}T${stop}:00` }
  await service.add('clock', { employee: undefined, timesheetEntry, date, ...times })
  return {}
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
    name: "a new clock on a day that has the pair's hours, and clocks beside them",
    seed: async () => {
      await seedHours()
      return seedClocks(['07:00', '08:00'])
    },
    item: () => clock('08:00', '10:30'),
    result: ['12 Nybygg 3.5 h, new, 07:00-08:00, 08:00-10:30', '12 Nybygg 4 h, old'],
  },
  {
    name: 'a new clock on a day that has six minutes of the pair, and clocks beside them',
    seed: async () => {
      await seedHours(0.1)
      return seedClocks(['07:00', '08:00'])
    },
    item: () => clock('08:00', '10:30'),
    result: ['12 Nybygg 0.1 h, old', '12 Nybygg 3.5 h, new, 07:00-08:00, 08:00-10:30'],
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
    name: 'work over midnight into a day that has its own comment',
    seed: () => seedClockOn(NEXT_DAY),
    item: () => overnight(),
    result: [
      '12 Nybygg 2 h, new, 22:00-23:59',
      '13 Nybygg 3 h, old\nnew, 12:00-13:00, 00:00-02:00',
    ],
  },
  {
    name: 'a clock that now runs over midnight',
    seed: () => seedClocks(['20:00', '21:00'], ['07:00', '08:00']),
    item: ids => overnight(ids),
    result: ['12 Nybygg 3 h, new, 22:00-23:59, 07:00-08:00', '13 Nybygg 2 h, new, 00:00-02:00'],
  },
  {
    name: 'a clock that was stopped after midnight',
    seed: () => seedClocks(['21:00', '01:00']),
    item: ids => overnight(ids),
    result: ['12 Nybygg 2 h, new, 22:00-23:59', '13 Nybygg 2 h, new, 00:00-02:00'],
  },
  {
    name: 'a night that ended earlier than it was logged',
    seed: async () => {
      await seedClockOn(NEXT_DAY, '00:00', '04:00')
      return seedClocks(['22:00', '23:59'])
    },
    item: ids => overnight(ids),
    result: ['12 Nybygg 2 h, new, 22:00-23:59', '13 Nybygg 2 h, old\nnew, 00:00-02:00'],
  },
  {
    name: 'a night that is logged anew after its hours before midnight were deleted',
    seed: () => seedClockOn(NEXT_DAY, '00:00', '04:00'),
    item: () => overnight(),
    result: ['12 Nybygg 2 h, new, 22:00-23:59', '13 Nybygg 2 h, old\nnew, 00:00-02:00'],
  },
  {
    name: 'a comment on a clock that was forgotten for a day',
    seed: () => seedClocks(['08:00', '07:30']),
    item: ids => clock(`${DAY}T08:00:00`, `${NEXT_DAY}T07:30:00`, ids),
    result: ['12 Nybygg 23.5 h, new, 08:00-07:30'],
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
    name: 'a clock moved to another project that has hours of its own',
    seed: async () => {
      await service.add('entry', { ...WORK, project: other.id, hours: 4 })
      return seedClocks(['07:00', '08:00'])
    },
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: [
      '12 Rehabilitering av skole 1 h, new, 07:00-08:00',
      '12 Rehabilitering av skole 4 h, old',
    ],
  },
  {
    name: 'a clock moved to another project after its hours were corrected',
    seed: () => seedClocksOf({ hours: 0.5 }, ['07:00', '08:00']),
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: ['12 Rehabilitering av skole 1.5 h, new, 07:00-08:00'],
  },
  {
    name: 'a clock moved to another project with the times that its hours were corrected to',
    seed: () => seedClocksOf({ hours: -7 }, ['07:00', '15:00']),
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: ['12 Rehabilitering av skole 1 h, new, 07:00-08:00'],
  },
  {
    name: 'one of two clocks moved to another project after their hours were corrected',
    seed: () => seedClocksOf({ hours: 0.5 }, ['07:00', '08:00'], ['12:00', '13:00']),
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: [
      '12 Nybygg 1.5 h, old, 12:00-13:00',
      '12 Rehabilitering av skole 1 h, new, 07:00-08:00',
    ],
  },
  {
    name: "a clock moved beside another project's clocks after its hours were corrected",
    seed: async () => {
      await seedClocksOf({ project: other.id }, ['12:00', '13:00'])
      return seedClocksOf({ hours: -0.5 }, ['07:00', '08:00'])
    },
    item: ids => clock('07:00', '08:00', { ...ids, project: other }),
    result: [
      '12 Rehabilitering av skole 0.5 h, new, 07:00-08:00',
      '12 Rehabilitering av skole 1 h, old, 12:00-13:00',
    ],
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

/** Saves as the form does: what the day holds is read first where a failed save has left that open. */
async function save({ getState }: Timesheet, item: TimesheetEntryDraft) {
  if (!selectIsWeekRead('2025-11')(getState())) await runAction(ACTIONS.requestWeeks(['2025-11']))
  return runAction(
    ACTIONS.createOrUpdateEntry({
      timesheetEntry: item,
      isChangingProjectOrActivity: !item.id || item.project !== project,
    }),
  )
}

/** A first try, with a fault after so many requests. */
async function tryOut({ seed, item }: (typeof saves)[number], requests: number, fault = {}) {
  await service.reset()
  const draft = item((await seed?.()) ?? {})
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const before = await onService(timesheet)
  const known = selectKnownIds(draft)(timesheet.getState()) ?? []
  await service.requests()
  await service.fault(requests, fault)
  const succeeded = await save(timesheet, draft)
  await service.endRules()
  return { timesheet, draft, before, known, succeeded }
}

const requestsOf = async (scenario: (typeof saves)[number]) => {
  await tryOut(scenario, 0)
  return (await service.requests()).filter(request => request.includes(' timesheet/'))
}

test.each(saves)('$name: held once, whichever request fails before the next try', async one => {
  const faults = (await requestsOf(one)).flatMap((request, index) =>
    FAULTS.map(fault => ({ request, index, fault })),
  )
  for (const { request, index, fault } of [{ request: 'none', index: 0, fault: {} }, ...faults]) {
    const { timesheet, draft, known, succeeded } = await tryOut(one, index, fault)
    const isUnheard = selectIsNetworkOut(timesheet.getState())
    expect({
      request,
      fault,
      succeeded: succeeded || (await save(timesheet, isUnheard ? { ...draft, known } : draft)),
      service: await onService(timesheet),
      state: inState(timesheet),
    }).toEqual({ request, fault, succeeded: true, service: one.result, state: one.result })
  }
})

const fresh = saves.filter(({ seed }) => !seed)
test.each(fresh)('$name: changed after a save that nobody heard of', async one => {
  for (const [index, request] of (await requestsOf(one)).entries()) {
    const fault = { isUnheard: true, drop: true, times: 0 }
    const { timesheet, draft: item, before, known, succeeded } = await tryOut(one, index, fault)
    if (succeeded) continue
    const changed = draft({ project: other, hours: 1 })
    const isSaved = await runAction(
      ACTIONS.createOrUpdateEntry({
        timesheetEntry: changed,
        isChangingProjectOrActivity: true,
        unheard: [{ item, known }],
      }),
    )
    const expected = [...before, '12 Rehabilitering av skole 1 h, new']
    expect([request, isSaved, ...(await onService(timesheet))]).toEqual([
      request,
      true,
      ...expected,
    ])
    expect([request, ...inState(timesheet)]).toEqual([request, ...expected])
  }
})

test.each(fresh)('$name: sent again once a save that nobody heard of has been read', async one => {
  for (const [index, request] of (await requestsOf(one)).entries()) {
    const fault = { isUnheard: true, drop: true, times: 0 }
    const { timesheet, draft: item, known, succeeded } = await tryOut(one, index, fault)
    if (succeeded) continue
    await runAction(ACTIONS.requestWeeks(['2025-11']))
    const isSaved = await save(timesheet, { ...item, known })
    expect([request, isSaved, ...(await onService(timesheet))]).toEqual([
      request,
      true,
      ...one.result,
    ])
  }
})

test.each(saves)('$name: nothing is left of a save that was refused half-way', async one => {
  for (const [index, request] of (await requestsOf(one)).entries()) {
    const { timesheet, before, succeeded } = await tryOut(one, index, { status: 500 })
    const expected = succeeded ? one.result : before
    expect([request, ...(await onService(timesheet))]).toEqual([request, ...expected])
    expect([request, ...inState(timesheet)]).toEqual([request, ...expected])
  }
})

const moves = saves.filter(({ name }) => name.includes('moved'))
test.each(moves)('$name: never gone, however long the network is', async one => {
  const requests = await requestsOf(one)
  for (const [index, request] of requests.entries()) {
    for (const times of [1, 2, 3, 4]) {
      const fault = { isUnheard: true, drop: true, times }
      const { timesheet, draft: item, before, known, succeeded } = await tryOut(one, index, fault)
      const held = await onService(timesheet)
      const isThere = [before, one.result].some(all => all.every(entry => held.includes(entry)))
      const isSaved = succeeded || (await save(timesheet, { ...item, known }))
      expect([request, times, isThere, isSaved, ...(await onService(timesheet))]).toEqual([
        request,
        times,
        true,
        true,
        ...one.result,
      ])
    }
  }
})

test('hours are moved, and never gone, when the deletion of the former is carried out late', async () => {
  const one = saves.find(({ name }) => name === 'hours moved to another project')!
  const requests = await requestsOf(one)
  const index = requests.findIndex(request => request.startsWith('DELETE'))
  const { timesheet, draft: item, succeeded } = await tryOut(one, index, { drop: true })
  await service.remove('entry', item.id!).catch(() => undefined)
  expect([succeeded, await onService(timesheet)]).toEqual([true, one.result])
  expect(inState(timesheet)).toEqual(one.result)
  expect(selectIsNetworkOut(timesheet.getState())).toBe(false)
})

test('hours that were moved unheard are there once when their former project is chosen again', async () => {
  const { id } = await seedHours()
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const moved = draft({ id, project: other })
  await service.add('entry', { ...WORK, project: other.id, hours: 2.5, comment: 'new' })
  await service.remove('entry', id)
  const isSaved = await runAction(
    ACTIONS.createOrUpdateEntry({
      timesheetEntry: draft({ id, hours: 3 }),
      isChangingProjectOrActivity: false,
      unheard: [{ item: moved, known: [id] }],
    }),
  )
  expect([isSaved, ...(await onService(timesheet))]).toEqual([true, '12 Nybygg 3 h, new'])
  expect(inState(timesheet)).toEqual(['12 Nybygg 3 h, new'])
})

test('a comment on a clock that was changed unheard can be changed back', async () => {
  const ids = await seedClocks(['08:00', '10:30'])
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  const changed = clock('08:00', '10:30', ids)
  const known = selectKnownIds(changed)(timesheet.getState()) ?? []
  const change = { timesheetEntry: changed, isChangingProjectOrActivity: false }
  await service.fault(1, { isUnheard: true })
  expect(await runAction(ACTIONS.createOrUpdateEntry(change))).toBe(false)
  const isSaved = await runAction(
    ACTIONS.createOrUpdateEntry({
      ...change,
      timesheetEntry: { ...changed, comment: 'old', isCommentDirty: false },
      unheard: [{ item: changed, known }],
    }),
  )
  const expected = '12 Nybygg 2.5 h, old, 08:00-10:30'
  expect([isSaved, ...(await onService(timesheet))]).toEqual([true, expected])
  expect(inState(timesheet)).toEqual([expected])
})

test('the clock beside one that was deleted unheard still shows after the next try', async () => {
  const { id = 0, timesheetEntryId } = await seedClocks(['07:00', '08:00'], ['12:00', '13:00'])
  await service.remove('clock', id)
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  expect(await runAction(ACTIONS.deleteEntry({ id, timesheetEntryId, date: DAY }))).toBe(true)
  expect(inState(timesheet)).toEqual(['12 Nybygg 1 h, old, 12:00-13:00'])
})

test('hours that are changed while nothing can be read have ended being saved', async () => {
  const { getState } = await openTimesheet()
  await service.fault(0, { drop: true, times: 0 })
  const isSaved = await runAction(
    ACTIONS.createOrUpdateEntry({
      timesheetEntry: draft(),
      isChangingProjectOrActivity: false,
      unheard: [{ item: draft({ hours: 1 }), known: [] }],
    }),
  )
  await service.endRules()
  expect(isSaved).toBe(false)
  expect(loadingStateSelector(getState())).toEqual({ failed: true })
})

test('work into a Monday is saved only once the hours of that day can be read', async () => {
  const [sunday, monday] = ['2025-03-16', '2025-03-17']
  await service.reset()
  await seedClockOn(monday)
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  await service.rule({ path: 'timesheet/week', status: 500 })
  const held = async () => (await timesheet.held(sunday, '2025-03-18')).map(told).sort()
  expect([await save(timesheet, overnight({ date: sunday })), ...(await held())]).toEqual([
    false,
    '17 Nybygg 1 h, old, 12:00-13:00',
  ])
  expect([await save(timesheet, overnight({ date: sunday })), ...(await held())]).toEqual([
    true,
    '16 Nybygg 2 h, new, 22:00-23:59',
    '17 Nybygg 3 h, old\nnew, 12:00-13:00, 00:00-02:00',
  ])
})

test('a clock is saved by the next press when the entry that it would join was deleted at the desk', async () => {
  const { timesheetEntryId } = await seedClocks(['08:00', '10:00'])
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11']))
  await service.remove('entry', timesheetEntryId)
  const next = clock('12:00', '14:00')
  expect([await save(timesheet, next), await save(timesheet, next)]).toEqual([false, true])
  expect(await onService(timesheet)).toEqual(['12 Nybygg 2 h, new, 12:00-14:00'])
  expect(inState(timesheet)).toEqual(await onService(timesheet))
})

test('so is a Sunday night whose Monday entry was deleted at the desk', async () => {
  const [sunday, monday] = ['2025-03-16', '2025-03-17']
  await service.reset()
  await seedClockOn(monday)
  const timesheet = await openTimesheet()
  await runAction(ACTIONS.requestWeeks(['2025-11', '2025-12']))
  for (const { id } of await timesheet.held(monday, '2025-03-18')) await service.remove('entry', id)
  const night = overnight({ date: sunday })
  expect([await save(timesheet, night), await save(timesheet, night)]).toEqual([false, true])
  expect((await timesheet.held(sunday, '2025-03-18')).map(told)).toEqual([
    '16 Nybygg 2 h, new, 22:00-23:59',
    '17 Nybygg 2 h, new, 00:00-02:00',
  ])
})
