import { useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'

/** The overlays that take part, from the lowest to the one in front. */
const open = observable<readonly string[]>([])

/** Puts an overlay in front of all others. Returns the way to take it out. */
export function addOverlay(id: string) {
  open.set([...open.get(), id])
  return () => open.set(open.get().filter(other => other !== id))
}

export const useOpenOverlays = () => useSyncExternalStore(open.subscribe, open.get)
