import { createReducer } from '@reduxjs/toolkit'
import type { TextEntry } from '@/i18n/texts'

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

export const setError = ({ titleKey, messageKey, requestId }: ErrorState) =>
  ({ type: SET_ERROR, titleKey, messageKey, requestId }) as const
export const clearError = () => ({ type: CLEAR_ERROR }) as const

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
