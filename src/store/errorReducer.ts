import { createReducer } from '@reduxjs/toolkit'
import type { TextEntry } from '@/i18n/texts'
import { defineAction } from '@/store/defineAction'

export type ErrorState = {
  /** The alert has a title of its own when there is none. */
  titleKey?: TextEntry
  /** Absent when there is no error to tell. */
  messageKey?: TextEntry | string
  /** The service's id of the failed request, for the user to copy. */
  requestId?: string
}

export const SET_ERROR = 'ERROR:SET_ERROR'
export const CLEAR_ERROR = 'ERROR:CLEAR_ERROR'

export const setError = defineAction(
  SET_ERROR,
  ({ titleKey, messageKey, requestId }: ErrorState) => ({ titleKey, messageKey, requestId }),
)
export const clearError = defineAction(CLEAR_ERROR)

const initialState: ErrorState = {}

/** The one failure that waits to be told. */
const errorReducer = createReducer(initialState, builder =>
  builder
    .addCase(SET_ERROR, (_, { titleKey, messageKey, requestId }: ReturnType<typeof setError>) => ({
      titleKey,
      messageKey,
      requestId,
    }))
    .addCase(CLEAR_ERROR, state => {
      delete state.messageKey
    })
    .addCase('LOGOUT', () => initialState),
)

export default errorReducer
