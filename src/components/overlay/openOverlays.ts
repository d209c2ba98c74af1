import { useSyncExternalStore } from 'react'

/** The overlays that take part, from the lowest to the one in front. */
let open: readonly string[] = []
const listeners = new Set<() => void>()

function set(next: readonly string[]) {
  open = next
  listeners.forEach(listener => listener())
}

/** Puts an overlay in front of all others. Returns the way to take it out. */
export function addOverlay(id: string) {
  set([...open, id])
  return () => set(open.filter(other => other !== id))
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export const useOpenOverlays = () => useSyncExternalStore(subscribe, () => open)
