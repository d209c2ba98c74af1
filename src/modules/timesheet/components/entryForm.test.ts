/*
 * Checks how partial choices and a context of stored data become a complete entry form, and how
 * that form becomes the draft that is sent. `entry` and `items` build the stored hours of a day,
 * `context` puts settings and recent work around them, and `send` runs fillEntryForm and draftOf
 * in a row. The cases cover proposed times, choices that meet late data, the exactness of saved
 * values, joined comments and work past midnight. Entries and clocks draw their ids from one
 * counter shared by all tests, so no expectation names such an id.
 */
import { processEntriesByStartHour } from '../entryPlacement'
import type { TimesheetEntry } from '../store/records'
import { INITIAL_TIMESHEET_USER_SETTINGS } from '../store/timesheetSettingsReducer'
import {
  choicesOf,
  draftOf,
  type EntryChoices,
  type EntryContext,
  fillEntryForm,
  followingTimes,
  moveStart,
} from './entryForm'

const DAY = '2025-03-12'
const roof = { id: 2001, displayName: 'Tak' }
const bath = { id: 2002, displayName: 'Bad' }
const internal = { id: 0, displayName: 'Internaktivitet' }
const mounting = { id: 501, name: 'Montering' }
const driving = { id: 502, name: 'Kjøring' }

let id = 0

/**
 * `clock` is a shorthand for a single time clock on DAY: its start, its stop and, if given, its
 * lunch break.
 */
type Given = Partial<TimesheetEntry> & { clock?: [start: string, stop: string, lunch?: number] }

/**
 * `given` is spread last, so `project: undefined` really removes the project, and `timeClocks`
 * passed by hand replace those made from `clock`. The hours stay at 1 unless given; they are not
 * worked out from the clock.
 */
const entry = ({ clock, ...given }: Given = {}): TimesheetEntry => ({
  id: ++id,
  date: DAY,
  hours: 1,
  locked: false,
  project: roof,
  activity: mounting,
  timeClocks: clock
    ? [
        {
          id: ++id,
          timeStart: `${DAY}T${clock[0]}`,
          timeStop: `${DAY}T${clock[1]}`,
          lunchBreakDuration: clock[2] ?? 0,
        },
      ]
    : [],
  ...given,
})

const items = (...entries: TimesheetEntry[]) => processEntriesByStartHour(entries, '08:00')

/** Somebody who logs from-to on the hour grid and has worked on the roof before. */
const context = (given: Partial<EntryContext> = {}, settings = {}): EntryContext => ({
  isFromProjectModule: false,
  items: [],
  activities: [mounting, driving],
  recentProjects: [roof],
  recentActivities: { [roof.id]: [mounting], [bath.id]: [driving] },
  internalActivity: internal,
  ...given,
  settings: { ...INITIAL_TIMESHEET_USER_SETTINGS, isUsingTimeGrid: true, ...settings },
})

/**
 * Mounting fills in when the form ends up without an activity, because draftOf takes one.
 */
const send = (choices: EntryChoices, given: EntryContext) => {
  const form = fillEntryForm(choices, given)
  return draftOf(form, form.activity ?? mounting, DAY, given)
}

// Ends are decimal hours: 9.25 is 09:15 and leads to a start at 09:30. An empty day starts at the
// 08:00 passed in. The proposal lasts an hour, except after 23.5, where it stops at 23:59.
test.each([
  [[], '08:00-09:00'],
  [[9.25], '09:30-10:30'],
  [[9.5], '10:00-11:00'],
  [[9], '09:00-10:00'],
  [[9.4], '09:00-10:00'],
  [[9.3], '09:30-10:30'],
  [[23.25], '23:30-00:30'],
  [[23.5], '23:00-23:59'],
])('after hours that end at %p, new ones run %s', (ends, expected) => {
  const last = ends.map(end => ({ ...items(entry())[0]!, startHour: end - 1, endHour: end }))
  const { timeStart, timeStop } = followingTimes(last, '08:00')
  expect(`${timeStart}-${timeStop}`).toBe(expected)
})

// `undefined` means that the old stop stands. A stop that does move lands one hour after the
// start: with both at 11:00 it goes to 12:00 even if chosen by hand, as no time would be left
// between them, and a start at 23:30 takes it past midnight to 00:30.
test.each([
  ['09:00', '07:00', false, '08:00'],
  ['09:00', '07:00', true, undefined],
  ['11:00', '07:00', false, undefined],
  ['11:00', '11:00', true, '12:00'],
  ['11:00', '23:30', false, '00:30'],
])(
  'with a stop at %s, a start at %s moves it only when it has to',
  (timeStop, start, isChosen, moved) => {
    const form = { timeStop, isOvernight: false, isSaved: false }
    expect(moveStart(start, form, isChosen).timeStop).toBe(moved)
  },
)

// Read as plain clock times, 02:00 and 00:00 lie before the new start, yet no new stop may come
// back. The second call leaves out the flag for a choice by hand, so there `isSaved` alone has to
// hold the stop.
test('a stop at or past midnight that was chosen by hand or saved stays behind a later start', () => {
  const form = { timeStop: '02:00', isOvernight: true, isSaved: false }
  expect(moveStart('23:00', form, true)).toEqual({ timeStart: '23:00' })
  expect(moveStart('23:00', { ...form, isSaved: true })).toEqual({ timeStart: '23:00' })
  const untilMidnight = { timeStop: '00:00', isOvernight: false, isSaved: false }
  expect(moveStart('21:00', untilMidnight, true)).toEqual({ timeStart: '21:00' })
})

test('what the user has chosen outlives late answers, and gives way only when it is not offered', () => {
  // The activity is picked while the list is still empty, and `offered` keeps that list.
  const before = context({ activities: [] })
  const chosen = { activity: driving, offered: before.activities, timeStart: '10:15' }
  const late = context({ items: items(entry({ hours: 4, clock: ['08:00:00', '12:00:00'] })) })
  expect(fillEntryForm(chosen, late)).toMatchObject({ activity: driving, timeStart: '10:15' })
  // Without choices the form follows the late entry, which ends at 12:00, so the new hours start
  // there.
  expect(fillEntryForm({}, late)).toMatchObject({ activity: mounting, timeStart: '12:00' })
  // A list without the chosen activity overrules the choice. An undefined list says nothing about
  // what is offered, so there the choice stays.
  expect(fillEntryForm(chosen, { ...late, activities: [mounting] }).activity).toBe(mounting)
  expect(fillEntryForm(chosen, { ...late, activities: undefined }).activity).toBe(driving)
})

// A saved entry without a project is internal work, whereas a free hour has only a date and a
// start and falls back to the recent project.
test.each([
  ['an entry', entry({ project: undefined }), internal, mounting],
  ['a free hour', { date: DAY, timeStart: `${DAY}T10:00:00+01:00` }, roof, mounting],
])('%s without a project opens on the right one', (_, editing, project, activity) => {
  expect(fillEntryForm({}, context({ editing }))).toMatchObject({ project, activity })
})

test.each([
  ['a morning', `${DAY}T08:00:37`, `${DAY}T12:12:59`],
  ['a night', `${DAY}T22:00:00`, '2025-03-13T05:30:00'],
  ['a day and more', `${DAY}T08:00:00`, '2025-03-13T09:30:00'],
  ['less than a minute', `${DAY}T08:00:10`, `${DAY}T08:00:50`],
])('a comment changes nothing of a clock that ran for %s', (_, timeStart, timeStop) => {
  const lunchBreakDuration = 0.26
  const clock = { id: ++id, timeStart, timeStop, lunchBreakDuration }
  const [editing] = items(entry({ timeClocks: [clock] }))
  const noted = { comment: 'Taket', knownDayComment: '' }
  // The stamps have to come back whole, with date and seconds. The overnight flag is false even
  // for the night, whose stop already carries the next day's date.
  const exact = { timeStart, timeStop, lunchBreakDuration, isOverNightHours: false }
  // Also when the form doesn't show the lunch break.
  for (const isDeductLunchBreak of [true, false]) {
    const opened = context({ editing }, { isDeductLunchBreak })
    // Opening an entry must not count as a change.
    expect(fillEntryForm({}, opened).isChanged).toBe(false)
    expect(fillEntryForm(noted, opened).isValid).toBe(true)
    expect(send(noted, opened)).toMatchObject(exact)
  }
})

test('a save that changes one thing leaves the rest as exact as it was', () => {
  const [editing] = items(entry({ clock: ['08:00:37', '12:12:59', 0.26] }))
  // Only the stop was chosen, so the start keeps its 37 seconds and the lunch break its odd
  // length.
  expect(send({ timeStop: '13:00' }, context({ editing }))).toMatchObject({
    timeStart: '08:00:37',
    timeStop: '13:00',
    lunchBreakDuration: 0.26,
  })
  // 0.26 hours are 15.6 minutes, so a detour through whole minutes would alter the value. Only
  // typed minutes bring a new one: 20 / 60, rounded to 0.33.
  expect(send({ comment: 'Taket' }, context({ editing: entry({ hours: 0.26 }) })).hours).toBe(0.26)
  expect(send({ minutes: 20 }, context({ editing: entry({ hours: 0.26 }) })).hours).toBe(0.33)
})

test('a clock adds its comment to that of the entry it joins, and never twice', () => {
  // New hours open on the roof with mounting, the pair of the first entry, so that is the one they
  // join at first.
  const day = items(
    entry({ comment: 'Taket', clock: ['08:00:00', '09:00:00'] }),
    entry({ project: bath, activity: driving, comment: 'Fliser', clock: ['09:00:00', '10:00:00'] }),
  )
  const comment = (choices: EntryChoices) => fillEntryForm(choices, context({ items: day })).comment
  expect(comment({})).toBe('Taket')
  // `knownDayComment` is what the joined entry said when the user wrote. "Taket" is already part
  // of the text and is not added again; after the move to the bath only "Fliser" is new.
  const written = { comment: 'Taket\nRenne', knownDayComment: 'Taket' }
  expect(comment(written)).toBe('Taket\nRenne')
  expect(comment({ ...written, project: bath, activity: driving })).toBe('Taket\nRenne\nFliser')
  // Typed before the day was read.
  expect(comment({ comment: 'Renne', knownDayComment: '' })).toBe('Renne\nTaket')
  // A clock that is moved there joins as well.
  const moved = context({ items: day, editing: day[0] })
  expect(fillEntryForm({ project: bath, activity: driving }, moved).comment).toBe('Taket\nFliser')
  // Typed hours stay apart, and so does what they say.
  const beside = context({
    items: [...day, ...items(entry({ activity: driving, comment: 'Bil' }))],
    editing: day[0],
  })
  expect(fillEntryForm({ activity: driving }, beside).comment).toBe('Taket')
})

test('work past midnight has no lunch break, and midnight itself ends the day', () => {
  // The setting asks for a lunch break, but a stop at 02:00 brings it to 0. A stop at 00:00 keeps
  // the 0.5 and is sent as 23:59:59, still on the same day.
  const deducting = context({}, { isDeductLunchBreak: true })
  const evening = { timeStart: '22:00', timeStop: '02:00' }
  expect(send(evening, deducting)).toMatchObject({ isOverNightHours: true, lunchBreakDuration: 0 })
  expect(send({ ...evening, timeStop: '00:00' }, deducting)).toMatchObject({
    isOverNightHours: false,
    timeStop: '23:59:59',
    lunchBreakDuration: 0.5,
  })
})

test('new hours join the day in the way that its entry has', () => {
  // The first value tells from-to hours from typed ones, the second whether the mode can still be
  // switched. An empty day follows the setting and stays open, while an existing entry fixes both.
  const mode = (...entries: TimesheetEntry[]) => {
    const form = fillEntryForm({}, context({ items: items(...entries) }))
    return [form.isTimeMode, form.isModeOpen]
  }
  expect(mode()).toEqual([true, true])
  expect(mode(entry())).toEqual([false, false])
  expect(mode(entry({ clock: ['08:00:00', '09:00:00'] }))).toEqual([true, false])
})

test('hours from-to stay as they were typed when all that was saved of them is an entry without its clock', () => {
  const form = fillEntryForm({ timeStart: '10:00', timeStop: '12:00' }, context())
  // The entry left behind has no clock and would by itself turn the form to typed hours, as the
  // last expectation shows. Because choicesOf makes choices of everything the first form held, the
  // second attempt yields the same draft.
  const left = context({ items: items(entry({ hours: 0.1 })) })
  const again = send(choicesOf(form, context()), left)
  expect(again).toEqual(draftOf(form, mounting, DAY, context()))
  expect(fillEntryForm({}, left).isTimeMode).toBe(false)
})
