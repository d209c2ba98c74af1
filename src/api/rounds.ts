import { dispatch, getState } from '@/store/handle'
import { toastActions } from '@/store/toastSlice'
import type { Method } from './operations'

// A round is a press with all that follows from it: requests side by side, and each next step right
// after the one before. It has ended when no request is left.
let round = 0
let running = 0

/** Something is being changed, and not only read. */
let isSaving = false
let waiting: (() => void)[] = []

/** The round in which a request got no answer. */
let lostIn = -1

function endRound() {
  if (running) return
  round++
  isSaving = false
  const told = waiting
  waiting = []
  told.forEach(goOn => goOn())
}

/** Tells of a request that goes out. */
export function beginRequest(method: Method) {
  const begunIn = round
  running++
  if (method !== 'GET') isSaving = true
  return {
    /** The next step of the same press says nothing about the request that got lost. */
    succeed: () => {
      if (begunIn > lostIn && getState().toast.isNetworkOut)
        dispatch(toastActions.clearNetworkOut())
    },
    end: () => {
      running--
      setTimeout(endRound)
    },
  }
}

/** Tells the user that the service is out of reach, until a later press succeeds. */
export function tellNetworkOut() {
  lostIn = round
  dispatch(toastActions.setNetworkOut())
  // It may have been something else than a request that failed.
  setTimeout(endRound)
}

/**
 * Resolves once no save is under way: to leave a company in the middle of one would leave half of it
 * behind.
 */
export const savesEnded = () =>
  isSaving ? new Promise<void>(resolve => waiting.push(resolve)) : Promise.resolve()
