import { BackHandler } from 'react-native'

/** Leaves the app by its back button. Returns whether the press has been dealt with. */
export function leaveApp(): boolean {
  BackHandler.exitApp()
  return true
}
