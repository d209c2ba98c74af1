import { createReducer } from '@reduxjs/toolkit'
import { defineAction } from '@/store/defineAction'
import type { RootState } from '@/store/rootReducer'

export type VersionState = {
  minVersion: string
  latestVersion: string
  currentVersion: string
  /** The latest version when the user last dismissed an update. */
  seenVersion: string
  /** Whether updates that aren't required are offered at all. */
  showOptional: boolean
}

/** What the remote configuration says for the phone's own system. */
export type PublishedVersions = {
  latestVersion: string
  minVersion: string
  showOptionalUpdate: boolean
}

const SET_LATEST_VERSION = 'VERSION:SET_LATEST_VERSION'
const SET_CURRENT_VERSION = 'VERSION:SET_CURRENT_VERSION'
const SET_UPDATE_SEEN = 'VERSION:SET_UPDATE_SEEN'
export const RESUME_APP_FLOW = 'VERSION:RESUME_APP_FLOW'

export const setLatestVersion = defineAction(SET_LATEST_VERSION, (payload: PublishedVersions) => ({
  payload,
}))
export const setCurrentVersion = defineAction(SET_CURRENT_VERSION, (currentVersion: string) => ({
  payload: { currentVersion },
}))
export const setUpdateSeen = defineAction(SET_UPDATE_SEEN)
export const resumeAppFlow = defineAction(RESUME_APP_FLOW)

const INITIAL_STATE: VersionState = {
  minVersion: '',
  latestVersion: '',
  currentVersion: '',
  seenVersion: '',
  showOptional: false,
}

const versionReducer = createReducer(INITIAL_STATE, builder =>
  builder
    .addCase(SET_LATEST_VERSION, (state, { payload }: ReturnType<typeof setLatestVersion>) => {
      state.latestVersion = payload.latestVersion
      state.minVersion = payload.minVersion
      state.showOptional = payload.showOptionalUpdate
    })
    .addCase(SET_CURRENT_VERSION, (state, { payload }: ReturnType<typeof setCurrentVersion>) => {
      state.currentVersion = payload.currentVersion
    })
    .addCase(SET_UPDATE_SEEN, state => {
      state.seenVersion = state.latestVersion
    }),
)

export default versionReducer

export const selectVersion = ({ version }: RootState) => version
