import { firstScreenShown } from './firstScreen'

/** The page shows the logo by itself to whoever has to wait. */
export const keepSplash = (): void => {}

export const hideSplash = (): void => firstScreenShown()

/** Starts up and then draws the app: its first screen is the first thing that takes the logo's place. */
export function drawFirst(draw: () => void, startUp: () => Promise<unknown>): void {
  void startUp().then(() => {
    draw()
    hideSplash()
  })
}
