import { useEffect } from 'react'
import { whenIdle } from '@/platform/idle'
import { inTime } from '@/platform/longestWait'
import { nothingUrgent } from '@/platform/urgent'

type Fetch = () => Promise<unknown>

/** The scripts of the screens that each navigator leads to, those of the newest navigator first. */
const navigators: Set<Fetch>[] = []
let newest: Set<Fetch> | undefined

/** Makes a screen's script known. A navigator names all of its screens in one go. */
export function addScript(fetch: Fetch) {
  if (!newest) {
    newest = new Set()
    navigators.unshift(newest)
    queueMicrotask(() => {
      newest = undefined
    })
  }
  newest.add(fetch)
}

/** Makes a script known that something on this screen may need. */
export const useScript = (fetch: Fetch) => useEffect(() => addScript(fetch), [fetch])

/** In milliseconds. What takes longer may be lost, and then the next press needs its script all the same. */
const LONGEST_PAUSE = 10_000

/**
 * Fetches the scripts that the next press may need while the user looks at the screen that stands, one
 * after the other, whenever there is nothing else to do and nobody waits for anything.
 */
export async function fetchAhead() {
  for (const scripts of navigators.slice())
    for (const fetch of scripts) {
      await inTime(nothingUrgent(), LONGEST_PAUSE).catch(() => {})
      await whenIdle()
      // Without a network the next screen tries again, or the press itself.
      await fetch().then(
        () => scripts.delete(fetch),
        () => {},
      )
    }
}
