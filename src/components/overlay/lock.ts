import { useSyncExternalStore } from 'react'
import { observable } from '@/design-system/observable'

const isLocked = observable(false)

/** Told by the app: while it is locked, everything drawn above the routes is hidden. */
export const setOverlaysLocked = isLocked.set

export const useOverlaysLocked = () => useSyncExternalStore(isLocked.subscribe, isLocked.get)
