/** In milliseconds, before a script that didn't come is asked for again. */
export const RETRY_PAUSE = 3000

/** A browser without a network can't fetch the script; a script that fails by itself is something else. */
export const isOutOfReach = (failure: unknown) =>
  failure instanceof Error && failure.name === 'AsyncRequireError'

/** Loads a script for something that can wait for it, also for a network. */
export async function loadPatiently<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load()
  } catch (failure) {
    if (!isOutOfReach(failure)) throw failure
    await new Promise(resolve => setTimeout(resolve, RETRY_PAUSE))
    return loadPatiently(load)
  }
}
