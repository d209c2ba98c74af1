import { whenIdle } from '@/platform/idle'

type Fetch = () => Promise<unknown>

/** The scripts of the screens that each navigator leads to, those of the newest navigator first. */
const navigators: Fetch[][] = []
let newest: Fetch[] | undefined

/** Makes a screen's script known. A navigator names all of its screens in one go. */
export function addScript(fetch: Fetch) {
  if (!newest) {
    newest = []
    navigators.unshift(newest)
    queueMicrotask(() => {
      newest = undefined
    })
  }
  newest.push(fetch)
}

/**
 * Fetches the scripts that the next press may need while the user looks at the screen that stands, one
 * after the other, whenever there is nothing else to do.
 */
export async function fetchAhead() {
  for (const fetch of navigators.flat()) {
    await whenIdle()
    // Without a network the press itself asks again.
    await fetch().catch(() => {})
  }
}
