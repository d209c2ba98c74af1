import * as SplashScreen from 'expo-splash-screen'
import { firstScreenShown } from './firstScreen'

/** Called before anything is drawn: the phone's picture stays until the app has something to show. */
export function keepSplash(): void {
  SplashScreen.setOptions({ fade: true, duration: 250 })
  void SplashScreen.preventAutoHideAsync()
}

/** Fades the phone's picture out. */
export function hideSplash(): void {
  SplashScreen.hide()
  firstScreenShown()
}

/** Draws the app, which starts up behind the picture: a phone also runs the script without showing it. */
export const drawFirst = (draw: () => void, _startUp: () => Promise<unknown>): void => draw()
