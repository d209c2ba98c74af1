/**
 * Resolves once there is nothing more urgent to do, and at the latest after so many milliseconds; without
 * them it may take as long as it takes.
 */
export const whenIdle = (timeout?: number) =>
  new Promise<void>(resolve => {
    // Not every browser tells when it is idle.
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout })
    else setTimeout(resolve, 100)
  })
