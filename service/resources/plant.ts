/*
 * Keeps one plant per employee, which grows on the first logging of hours for the current day and
 * shrinks when past days are logged. The update endpoint compares the logged date with today and
 * lets grow change score, month, streak and trees together. lastDay carries the state from one
 * call to the next: it stops a second growth on the same day and tells whether the streak goes on.
 */
import { notFound, unreadable } from '../kernel/failure.ts'
import { asText, date, inner, number, record } from '../kernel/members.ts'
import type { Member } from '../kernel/members.ts'
import { post } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, addMonths, monthOf, today, weekday } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'

const FULL_GROWN = 20

type MonthScore = Record<string, { score: number }>

const monthScore: Member<MonthScore> = {
  kind: 'plain',
  initial: () => ({}),
  // Merges by month, so a change that names one month leaves the others as they were.
  read: (value, _name, old) => ({ ...(old as MonthScore), ...(value as MonthScore) }),
}

/** Grows with every day on which hours are logged the day they were worked. */
export const plants = table(
  'plant',
  {
    employeeId: number(),
    currentScore: number(),
    monthScore,
    newTrees: number(),
    plantedTrees: number(),
    plantStreaks: record({ plantStreak: number(), longestPlantStreak: number() }),
    lastDay: inner(date()),
  },
  { onePer: ['employeeId'] },
)

type Plant = Row<typeof plants.members>

const plantOf = (employeeId: number) => plants.find(plant => plant.employeeId === employeeId)

/**
 * Company and the last day are kept out of what the app gets.
 */
const answer = ({ company: _company, lastDay: _lastDay, ...shown }: Plant) => shown

post('/functions/getScore', ({ me }) => {
  const plant = plantOf(me.id)
  if (!plant) throw notFound('plant')
  return answer(plant)
})

/** The last weekday before a date. */
function weekdayBefore(on: string): string {
  // Steps back until it meets a weekday, so a Monday leads past the weekend to Friday.
  const before = addDays(on, -1)
  return weekday(before) <= 5 ? before : weekdayBefore(before)
}

function grow(plant: Plant, on: string) {
  const streaks = plant.plantStreaks
  const month = monthOf(on)
  // A full plant starts again at 1, not 0, because the day that is logged counts for the new one.
  plant.currentScore = plant.currentScore >= FULL_GROWN ? 1 : plant.currentScore + 1
  plant.monthScore[month] = { score: (plant.monthScore[month]?.score ?? 0) + 1 }
  // Must run before lastDay is set below. At least, not equal, because the last day may be in a
  // weekend: Saturday is later than the Friday that Monday asks for, and the streak goes on.
  streaks.plantStreak = plant.lastDay >= weekdayBefore(on) ? streaks.plantStreak + 1 : 1
  streaks.longestPlantStreak = Math.max(streaks.longestPlantStreak, streaks.plantStreak)
  // Tested after the score has risen, so a tree is counted once, on the day the score goes from 19
  // to 20.
  if (plant.currentScore === FULL_GROWN) plant.newTrees += 1
  plant.lastDay = on
}

post('/functions/updatePlantScore', ({ me, body }) => {
  const logged = date().read(asText(body.date), 'date')
  if (!logged) throw unreadable('"date" is missing')
  // The first update creates the plant, whatever date it names, whereas getScore fails for an
  // employee without one.
  const plant = plantOf(me.id) ?? plants.add({ company: me.company, employeeId: me.id })
  if (logged === today() && plant.lastDay !== logged) grow(plant, logged)
  // Hours written down afterwards make it shrink; those of days to come do nothing.
  if (logged < today()) plant.currentScore = Math.max(0, plant.currentScore - 1)
  return answer(plant)
})

demoData(() => {
  const company = FJELLVIK
  /** Of last month and those before it. */
  const months = (scores: number[]): MonthScore =>
    Object.fromEntries(
      scores.map((score, index) => [monthOf(addMonths(today(), -1 - index)), { score }]),
    )
  // With the last weekday as last day, logging today continues the demo streaks.
  const lastDay = weekdayBefore(today())
  plants.add({
    company,
    employeeId: 101,
    currentScore: 12,
    monthScore: months([9, 14, 11, 17, 10, 13]),
    plantedTrees: 2,
    plantStreaks: { plantStreak: 4, longestPlantStreak: 15 },
    lastDay,
  })
  plants.add({
    company,
    employeeId: 102,
    currentScore: FULL_GROWN - 1,
    monthScore: months([12, 16]),
    plantStreaks: { plantStreak: 19, longestPlantStreak: 19 },
    lastDay,
  })
})
