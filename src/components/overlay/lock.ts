import { useSyncExternalStore } from 'react'

let isLocked = false
const listeners = new Set<() => void>()

/** Told by the app: while it is locked, everything drawn above the routes is hidden. */
export function setOverlaysLocked(value: boolean) {
  isLocked = value
  listeners.forEach(listener => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export const useOverlaysLocked = () => useSyncExternalStore(subscribe, () => isLocked)
