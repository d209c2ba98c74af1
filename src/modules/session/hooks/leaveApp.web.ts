/** A browser leaves the page by itself when nobody deals with the press. */
export const leaveApp = (): boolean => false
