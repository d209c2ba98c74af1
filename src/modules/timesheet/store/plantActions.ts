import { defineAction } from '@/store/defineAction'
import type { DateKey, MonthKey } from './records'

export const REQUEST_UPDATE_PLANT_SCORE = 'REQUEST_UPDATE_PLANT_SCORE'
export const UPDATE_PLANT_SCORE = 'UPDATE_PLANT_SCORE'
export const REPEAT_PLANT_REPORT = 'REPEAT_PLANT_REPORT'
export const UPDATE_PLANT_SCORE_DONE = 'UPDATE_PLANT_SCORE_DONE'
export const UPDATE_PLANT_SCORE_FAILED = 'UPDATE_PLANT_SCORE_FAILED'
export const GET_PLANT_SCORE_DONE = 'GET_PLANT_SCORE_DONE'
export const SET_OLD_SCORE = 'SET_OLDSCORE'
export const SET_PLANT_STREAK = 'SET_PLANT_STREAK'
export const SET_LONGEST_PLANT_STREAK = 'SET_LONGEST_PLANT_STREAK'
export const TOGGLE_PLANT_NOTIFICATION = 'TOGGLE_PLANT_NOTIFICATION'
export const REQUEST_TIMESHEET_ENTRIES_BY_MONTH = 'REQUEST_TIMESHEET_ENTRIES_BY_MONTH'
export const REQUEST_TIMESHEET_ENTRIES_BY_MONTH_DONE = 'REQUEST_TIMESHEET_ENTRIES_BY_MONTH_DONE'

/** On how many days of a month hours were logged the same day. */
export type MonthScore = Record<MonthKey, { score: number }>

/** On how many days of a month hours were logged at all. */
export type DaysLoggedPerMonth = Record<MonthKey, { numberOfDaysLogged: number }>

export const togglePlantNotification = defineAction(
  TOGGLE_PLANT_NOTIFICATION,
  (displayPlantNotification: boolean) => ({ displayPlantNotification }),
)

/** Reports that hours of this day have been logged. */
export const requestUpdatePlantScore = defineAction(
  REQUEST_UPDATE_PLANT_SCORE,
  (payload: { date: DateKey }) => ({ payload }),
)
export const updatePlantScore = defineAction(
  UPDATE_PLANT_SCORE,
  (score: number, monthScore: MonthScore, isPlantFullGrown: boolean) => ({
    score,
    monthScore,
    isPlantFullGrown,
  }),
)
export const updatePlantScoreDone = defineAction(UPDATE_PLANT_SCORE_DONE)
export const updatePlantScoreFailed = defineAction(UPDATE_PLANT_SCORE_FAILED)
/** Reports a day once more when the network is back. */
export const repeatPlantReport = defineAction(REPEAT_PLANT_REPORT, (date: DateKey) => ({ date }))

export const getPlantScoreDone = defineAction(
  GET_PLANT_SCORE_DONE,
  (score: number, monthScore: MonthScore, newTrees: number, plantedTrees: number) => ({
    score,
    monthScore,
    newTrees,
    plantedTrees,
  }),
)
export const setOldScore = defineAction(SET_OLD_SCORE, (oldScore: number) => ({ oldScore }))
export const setPlantStreak = defineAction(SET_PLANT_STREAK, (plantStreak?: number) => ({
  plantStreak,
}))
export const setLongestPlantStreak = defineAction(
  SET_LONGEST_PLANT_STREAK,
  (longestPlantStreak?: number) => ({ longestPlantStreak }),
)

export const requestTimesheetEntriesPerMonth = defineAction(
  REQUEST_TIMESHEET_ENTRIES_BY_MONTH,
  (months: MonthKey[]) => ({ months }),
)
export const requestTimesheetEntriesByMonthDone = defineAction(
  REQUEST_TIMESHEET_ENTRIES_BY_MONTH_DONE,
  (numberOfDaysLoggedPerMonth: DaysLoggedPerMonth) => ({ numberOfDaysLoggedPerMonth }),
)
