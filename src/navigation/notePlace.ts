import { AppState } from 'react-native'
import { NavigationService } from './navigationService'

const place = () => NavigationService.getNavigator()?.getCurrentRoute()?.key

/**
 * Notes where the user is when they press something. What opens after waiting asks the answer whether
 * they are still there; whoever has gone elsewhere, or is locked out meanwhile, isn't moved:
 *
 *     const isStillThere = notePlace()
 *     const report = await createReport()
 *     if (isStillThere()) showReport(report)
 */
export function notePlace() {
  const noted = place()
  return () => place() === noted
}

/**
 * The same for what opens outside the app, where no lock reaches it. Whoever has left the app isn't there
 * either: it can't tell yet whether they come back to it locked.
 */
export function notePresence() {
  const isStillThere = notePlace()
  return () => isStillThere() && AppState.currentState !== 'background'
}
