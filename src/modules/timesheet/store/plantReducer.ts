import { createReducer } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import * as plant from './plantActions'

/** The plant that grows with each day whose hours are logged the same day. */
export type PlantState = {
  /** Whether the service has told of the plant. Until then its figures are no figures. */
  isKnown: boolean
  newScore: number
  /** The score that the user saw last. */
  oldScore: number
  displayPlantNotification: boolean
  monthScore: plant.MonthScore
  newTrees: number
  plantedTrees: number
  plantStreak?: number
  longestPlantStreak?: number
  numberOfDaysLoggedPerMonth: plant.DaysLoggedPerMonth
  isPlantFullGrown: boolean
  isLoading: boolean
}

export const INITIAL_STATE: PlantState = {
  isKnown: false,
  newScore: 0,
  oldScore: 0,
  displayPlantNotification: false,
  monthScore: {},
  newTrees: 0,
  plantedTrees: 0,
  plantStreak: 0,
  longestPlantStreak: 0,
  numberOfDaysLoggedPerMonth: {},
  isPlantFullGrown: false,
  isLoading: false,
}

type Creators = typeof plant
type ActionOf<Name extends keyof Creators> = Creators[Name] extends (...args: never[]) => infer A
  ? A
  : never

export const plantReducer = createReducer(INITIAL_STATE, builder =>
  builder
    .addCase(plant.REQUEST_UPDATE_PLANT_SCORE, state => {
      state.isLoading = true
    })
    .addCase(plant.UPDATE_PLANT_SCORE, (state, action: ActionOf<'updatePlantScore'>) => {
      state.isKnown = true
      state.newScore = action.score
      state.monthScore = action.monthScore
      state.isPlantFullGrown = action.isPlantFullGrown
      // Counts until the next load brings the service's own number.
      if (action.isPlantFullGrown) state.newTrees += 1
    })
    .addCase(plant.UPDATE_PLANT_SCORE_DONE, state => {
      state.isLoading = false
    })
    .addCase(plant.UPDATE_PLANT_SCORE_FAILED, state => {
      state.isLoading = false
    })
    .addCase(plant.GET_PLANT_SCORE_DONE, (state, action: ActionOf<'getPlantScoreDone'>) => {
      state.isKnown = true
      state.newScore = action.score
      state.monthScore = action.monthScore
      state.newTrees = action.newTrees
      state.plantedTrees = action.plantedTrees
    })
    .addCase(plant.SET_OLD_SCORE, (state, action: ActionOf<'setOldScore'>) => {
      state.oldScore = action.oldScore
    })
    .addCase(plant.SET_PLANT_STREAK, (state, action: ActionOf<'setPlantStreak'>) => {
      state.plantStreak = action.plantStreak
    })
    .addCase(plant.SET_LONGEST_PLANT_STREAK, (state, action: ActionOf<'setLongestPlantStreak'>) => {
      state.longestPlantStreak = action.longestPlantStreak
    })
    .addCase(
      plant.TOGGLE_PLANT_NOTIFICATION,
      (state, action: ActionOf<'togglePlantNotification'>) => {
        state.displayPlantNotification = action.displayPlantNotification
      },
    )
    .addCase(
      plant.REQUEST_TIMESHEET_ENTRIES_BY_MONTH_DONE,
      (state, action: ActionOf<'requestTimesheetEntriesByMonthDone'>) => {
        state.numberOfDaysLoggedPerMonth = action.numberOfDaysLoggedPerMonth
      },
    )
    .addMatcher(isCompanyReset, () => INITIAL_STATE),
)
