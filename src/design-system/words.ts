import { useSyncExternalStore } from 'react'

/** What the components say to screen readers by themselves. */
type Words = { back: string }

let words: Words = { back: 'Tilbake' }
const listeners = new Set<() => void>()

/** The app puts in the user's language. */
export function setWords(translated: Words) {
  words = translated
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

export const useWords = () => useSyncExternalStore(subscribe, () => words)
