import type { DateKey, MonthKey } from './records'

export const REQUEST_UPDATE_PLANT_SCORE = 'REQUEST_UPDATE_PLANT_SCORE'
export const UPDATE_PLANT_SCORE = 'UPDATE_PLANT_SCORE'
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

export const togglePlantNotification = (displayPlantNotification: boolean) =>
  ({ type: TOGGLE_PLANT_NOTIFICATION, displayPlantNotification }) as const

/** Reports that hours of this day have been logged. */
export const requestUpdatePlantScore = (payload: { date: DateKey }) =>
  ({ type: REQUEST_UPDATE_PLANT_SCORE, payload }) as const
export const updatePlantScore = (
  score: number,
  monthScore: MonthScore,
  isPlantFullGrown: boolean,
) => ({ type: UPDATE_PLANT_SCORE, score, monthScore, isPlantFullGrown }) as const
export const updatePlantScoreDone = () => ({ type: UPDATE_PLANT_SCORE_DONE }) as const
export const updatePlantScoreFailed = () => ({ type: UPDATE_PLANT_SCORE_FAILED }) as const

export const getPlantScoreDone = (
  score: number,
  monthScore: MonthScore,
  newTrees: number,
  plantedTrees: number,
) => ({ type: GET_PLANT_SCORE_DONE, score, monthScore, newTrees, plantedTrees }) as const
export const setOldScore = (oldScore: number) => ({ type: SET_OLD_SCORE, oldScore }) as const
export const setPlantStreak = (plantStreak?: number) =>
  ({ type: SET_PLANT_STREAK, plantStreak }) as const
export const setLongestPlantStreak = (longestPlantStreak?: number) =>
  ({ type: SET_LONGEST_PLANT_STREAK, longestPlantStreak }) as const

export const requestTimesheetEntriesPerMonth = (months: MonthKey[]) =>
  ({ type: REQUEST_TIMESHEET_ENTRIES_BY_MONTH, months }) as const
export const requestTimesheetEntriesByMonthDone = (
  numberOfDaysLoggedPerMonth: DaysLoggedPerMonth,
) => ({ type: REQUEST_TIMESHEET_ENTRIES_BY_MONTH_DONE, numberOfDaysLoggedPerMonth }) as const
