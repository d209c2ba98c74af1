import { createContext } from 'react'

/**
 * Whether the overlay that something is drawn in stands still; nothing for what stands on a screen itself. A
 * field that wants the focus waits for it: taking the focus while its sheet still lies below the screen would
 * scroll the page.
 */
export const StandingContext = createContext<boolean | undefined>(undefined)
