export const LoadingStatus = { Success: 'success', Failed: 'failed' } as const

/** How the last approval or rejection ended; absent while one runs. */
export type LoadingStatus = (typeof LoadingStatus)[keyof typeof LoadingStatus]
