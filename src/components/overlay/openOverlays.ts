import { useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'

/** The places of the overlays that take part, from the lowest to the one in front. */
const open = observable<readonly number[]>([])

let lastPlace = 0

/** Each overlay is drawn over those that came before it, also when it was away in between. */
export const takePlace = () => ++lastPlace

/** Lets an overlay take part. Returns the way to take it out. */
export function addOverlay(place: number) {
  open.set([...open.get(), place].sort((a, b) => a - b))
  return () => open.set(open.get().filter(other => other !== place))
}

export const isInFront = (place: number) => open.get().at(-1) === place

/** Whether anything is open above the screens. */
export const isAnyOpen = () => open.get().length > 0

export const useOpenOverlays = () => useSyncExternalStore(open.subscribe, open.get)
