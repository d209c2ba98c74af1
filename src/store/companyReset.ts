import type { Action } from '@reduxjs/toolkit'

const RESETS = new Set(['LOGOUT', 'SWITCH_ACCOUNTS', 'SESSION:CHANGE_SERVER_URL'])

/** Matches the actions on which a slice forgets a company's data: `addMatcher(isCompanyReset, …)`. */
export const isCompanyReset = (action: Action) => RESETS.has(action.type)
