import type { Method } from './operations'

let running = 0
let isSaving = false
let waiting: (() => void)[] = []

function settle() {
  if (running || !isSaving) return
  isSaving = false
  const told = waiting
  waiting = []
  told.forEach(goOn => goOn())
}

/** Tells of a request that goes out. Returns the way to tell that it has ended. */
export function beginRequest(method: Method) {
  running++
  if (method !== 'GET') isSaving = true
  return () => {
    running--
    // A save in several steps sends its next request right after this one.
    setTimeout(settle)
  }
}

/**
 * Resolves once no save is under way: to leave a company in the middle of one would leave half of it
 * behind. A save lasts until there is no request left, since it may read between its steps.
 */
export const savesEnded = () =>
  isSaving ? new Promise<void>(resolve => waiting.push(resolve)) : Promise.resolve()
