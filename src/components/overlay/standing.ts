import { createContext } from 'react'

/**
 * Whether what is drawn stands still. A field that wants the focus waits for it: taking the focus
 * while its sheet still lies below the screen would scroll the page.
 */
export const StandingContext = createContext(true)
