import { StackActions } from '@react-navigation/native'
import { put } from 'typed-redux-saga'
import { NavigationService } from '@/navigation/navigationService'
import { setUnlocked } from './sessionActions'

/** The session-expired screen, above whatever is in front, so that nothing there is lost. */
export function openRenewal(employeeId: number) {
  const renewal = { screen: 'RenewToken', params: { employeeId } }
  NavigationService.dispatch(StackActions.push('AutomaticAuth', renewal))
}

/** The session in use has run out: until it is renewed, the app is locked. */
export function* askForRenewal(employeeId: number) {
  yield* put(setUnlocked(false))
  openRenewal(employeeId)
}
