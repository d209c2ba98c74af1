import { useSyncExternalStore } from 'react'
import { observable } from './observable'

/** What the components say to screen readers by themselves. */
const words = observable({ back: 'Tilbake' })

/** The app puts in the user's language. */
export const setWords = words.set

export const useWords = () => useSyncExternalStore(words.subscribe, words.get)
