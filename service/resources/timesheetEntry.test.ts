/*
 * Drives the timesheet routes for entries, clocks, weeks and months over one shared service,
 * mostly as employee 101. The service is reset to one fixed moment before each test, and the demo
 * data gives her nothing in the current week, so her day starts without entries.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)

// A Wednesday in week 11, without holidays near.
const NOW = '2026-03-11T09:00:00'
const TODAY = '2026-03-11'
beforeEach(() => service.reset(NOW))

const work = { project: { id: 2001 }, activity: { id: 501 }, employee: { id: 101 }, date: TODAY }
const clock = (entry: number, start: string, stop: string, lunchBreakDuration = 0) => ({
  timesheetEntry: { id: entry },
  employee: { id: 101 },
  date: TODAY,
  timeStart: `${TODAY}T${start}`,
  timeStop: `${TODAY}T${stop}`,
  lunchBreakDuration,
})
/**
 * The end is not included, so a single day takes the day after it as its end.
 */
const entriesOf = async (from: string, until: string) =>
  (await kari.get(`timesheet/entry?dateFrom=${from}&dateTo=${until}`)).values
const today = () => entriesOf(TODAY, '2026-03-12')

test('an entry adds up what was typed and what was clocked', async () => {
  // 0.1 is the amount the service reads as a place held for the first clock.
  const { value: entry } = await kari.post('timesheet/entry', { ...work, hours: 0.1 })
  assert.equal(entry.url, `${service.origin}/v2/timesheet/entry/${entry.id}`)
  const hours = async () => (await kari.get(`timesheet/entry/${entry.id}?fields=hours`)).value.hours

  const first = await kari.post('timesheet/timeClock', clock(entry.id, '08:00:00', '16:00:00', 0.5))
  // Eight hours less half an hour of lunch make 7.5; had the 0.1 counted, it would be 7.6.
  assert.equal(await hours(), 7.5, 'the tenth of an hour only held the place')
  await kari.post('timesheet/timeClock', clock(entry.id, '16:20:00', '16:40:00'))
  // Twenty minutes add 0.3333, and 7.8333 is rounded to 7.83.
  assert.equal(await hours(), 7.83)
  // The clocks stay, and the typed part becomes 8 - 7.8333 = 0.1667.
  await kari.put(`timesheet/entry/${entry.id}`, { hours: 8 })
  assert.equal(await hours(), 8, 'whoever sets the hours means the sum')
  await kari.del(`timesheet/timeClock/${first.value.id}`)
  // What is left is 0.1667 typed and 0.3333 from the second clock, rounded only once added.
  assert.equal(await hours(), 0.5)

  const [{ timeClocks }] = await today()
  // The typed 0.1667 does not keep the entry alive.
  await kari.del(`timesheet/timeClock/${timeClocks[0].id}`)
  assert.deepEqual(await today(), [], 'with its last clock the entry goes')
})

test('times with a zone are instants, all others local', async () => {
  const { value: entry } = await kari.post('timesheet/entry', { ...work, hours: 0.1 })
  // Without a zone the text is read as local time, and toISOString turns it into UTC. The service
  // has to give back the local hour.
  const start = new Date(`${TODAY}T08:00:00`).toISOString()
  const stop = new Date(`${TODAY}T09:30:00`).toISOString()
  // The empty times only fill the parameters of clock and are overwritten here.
  const posted = { ...clock(entry.id, '', ''), timeStart: start, timeStop: stop }
  const { value } = await kari.post('timesheet/timeClock', posted)
  assert.equal(value.timeStart, `${TODAY}T08:00:00`)
  assert.equal(value.timeStop, `${TODAY}T09:30:00`)
})

test('one clock runs, and joins the clocked work of its kind when it stops', async () => {
  const present = async () => (await kari.get('timesheet/timeClock/present')).value
  const start = (query: string) => kari.put(`timesheet/timeClock/:start?employeeId=101&${query}`)
  assert.equal(await present(), null)

  // Same project, activity and day as the clock below, but with typed hours only, so the clock
  // must not join it.
  await kari.post('timesheet/entry', { ...work, hours: 2 })
  await start(`activityId=501&projectId=2001&date=${TODAY}`)
  const first = await present()
  assert.deepEqual([first.project.id, first.activity.id, first.date], [2001, 501, TODAY])
  assert.equal((await today()).length, 1, 'a running clock stands in no entry')

  await start(`activityId=511&date=${TODAY}`)
  const second = await present()
  assert.equal('project' in second, false)
  // The first one was stopped. Typed hours of the same kind are left alone.
  const [typed, clocked] = await today()
  // The typed entry comes first, as entries of one day are sorted by id.
  assert.deepEqual(typed.timeClocks, [])
  assert.equal(clocked.timeClocks[0].id, first.id)

  // Stops the second clock, whose activity 511 puts it in an entry of its own. The third, once
  // stopped, finds the entry of the first, since that one has a clock.
  await start(`activityId=501&projectId=2001&date=${TODAY}`)
  const third = await present()
  await kari.put(`timesheet/timeClock/${third.id}/:stop`)
  const joined = (await today()).find(({ id }) => id === clocked.id)
  assert.deepEqual(
    joined.timeClocks.map(({ id }: { id: number }) => id),
    [first.id, third.id],
  )
  assert.equal(await present(), null)
})

test('a week is completed and opened again until it is approved', async () => {
  const week = async (key: string) =>
    (await kari.get(`timesheet/week?weekYear=${key}&fields=completed,approved`)).values[0]
  const set = (word: string, key: string) => kari.put(`timesheet/week/:${word}?weekYear=${key}`)

  await set('complete', '2026-10')
  assert.equal((await week('2026-10')).completed, true)
  // The Monday of week 10.
  const [entry] = await entriesOf('2026-03-02', '2026-03-03')
  assert.equal(entry.locked, false, 'completing locks nothing')
  await set('reopen', '2026-10')
  assert.equal((await week('2026-10')).completed, false)

  await service.control('POST', 'records/weekStatus', {
    employee: 101,
    year: 2026,
    week: 10,
    completed: true,
    approved: true,
  })
  const refused = await set('reopen', '2026-10')
  assert.deepEqual([refused.status, refused.body.code], [422, 18000])
  assert.equal((await week('2026-10')).approved, true)

  const late = { ...work, date: '2026-03-03', hours: 1 }
  // Five ways to write into the approved week: a new entry, a change, a removal, a started clock
  // and a salary line. All must meet the same refusal.
  const refusals = [
    await kari.post('timesheet/entry', late),
    await kari.put(`timesheet/entry/${entry.id}`, { comment: 'x' }),
    await kari.del(`timesheet/entry/${entry.id}`),
    await kari.put('timesheet/timeClock/:start?activityId=511&date=2026-03-03'),
    await kari.post('timesheet/salaryTypeSpecification', { date: '2026-03-03', count: 1 }),
  ]
  for (const { status, body } of refusals) {
    assert.equal(status, 422)
    assert.deepEqual(body.validationMessages, [{ message: 'Perioden er godkjent.' }])
  }
  // The comment 'x' did not get through.
  assert.equal((await entriesOf('2026-03-02', '2026-03-03'))[0].comment, entry.comment)
})

test('weeks come in the order asked for, across a change of year', async () => {
  const { values } = await kari.get('timesheet/week?weekYear=2026-53,2026-01&fields=week,year')
  // The id joins employee, year and a week of two digits: 101, 2026 and 53 make 101202653.
  assert.deepEqual(values, [
    { id: 101202653, year: 2026, week: 53 },
    { id: 101202601, year: 2026, week: 1 },
  ])
  // The first week of 2026 begins on 29 December 2025.
  const [week] = (await kari.get('timesheet/week?weekYear=2026-01')).values
  // 1 January is a holiday, and the 3rd and 4th are a weekend.
  assert.deepEqual(
    week.timesheetEntries.map(({ date }: { date: string }) => date),
    ['2025-12-29', '2025-12-30', '2025-12-31', '2026-01-02'],
  )
})

test("a month's balance is what the month before left", async () => {
  const ola = await service.as(102)
  const month = async (key: string) =>
    (await ola.get(`timesheet/month/byMonthNumber?monthYear=${key}`)).values[0]
  const january = await month('2026-01')
  const february = await month('2026-02')
  // Ola works half an hour longer on each of February's four Mondays.
  assert.equal(february.flexSummary.change, 2)
  // Twenty workdays of 7.5 hours make 150, and the four half hours add 2.
  assert.equal(february.hourSummary.sumHours, 152)
  assert.equal(february.flexSummary.incomingHourBalance, january.flexSummary.outgoingHourBalance)
  assert.equal((await month('2025-03')).flexSummary.incomingHourBalance, 10)
  assert.deepEqual([january.approved, february.approved], [true, false])
  assert.equal(january.approvedUntilDate, '2026-01-31')
})
