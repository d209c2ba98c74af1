import { firstScreenShown } from './firstScreen'

/** A page has no picture of its own in front. */
export const keepSplash = (): void => {}

export const hideSplash = (): void => firstScreenShown()
