/**
 * Runs the work once the page's script has been gone through. An error during that, also one that a
 * library catches at once, would have the browser read the whole script a second time.
 */
export const runApart = (work: () => void): void => queueMicrotask(work)
