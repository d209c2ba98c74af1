export const LOADING_STATE = {
  DORMANT: 'DORMANT',
  FETCHING: 'FETCHING',
  FETCHING_NEXT_PAGE: 'FETCHING_NEXT_PAGE',
  MUTATING: 'MUTATING',
  COMPLETED: 'COMPLETED',
  FAILED: 'FAILED',
} as const
export type LoadingState = keyof typeof LOADING_STATE

/** The user's right on one section of a project. */
export const USER_ACCESS = { WRITE: 'WRITE', READ: 'READ', NONE: 'NONE' } as const
export type UserAccess = keyof typeof USER_ACCESS

export const PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST = 100
