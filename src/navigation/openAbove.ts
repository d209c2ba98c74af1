import { StackActions } from '@react-navigation/native'
import { NavigationService } from './navigationService'

type Target = { screen?: string; params?: object }
type State = { key?: string; index?: number; routes: { name: string; state?: State }[] }

const stateIn = (state: State | undefined, name: string) =>
  state?.routes.find(route => route.name === name)?.state

/** Whether a target, down to its last screen, is what a navigator shows. */
function isInFront({ screen, params }: Target, state?: State): boolean {
  if (!screen) return true
  const front = state?.routes[state.index ?? 0]
  return front?.name === screen && isInFront(params ?? {}, front.state)
}

/**
 * Shows a screen of the home tab above everything that is open there, which is as it was on the way
 * back. For what comes from outside, and for what that leads to. One that is in front already stays.
 */
export function openAbove({ screen = 'Home', params }: Target) {
  const root = NavigationService.getNavigator()?.getRootState()
  const home = stateIn(stateIn(root, 'App'), 'HomeTab')
  if (!home || isInFront({ screen, params }, home)) {
    const target = { screen, params, initial: false }
    NavigationService.navigate('App', { screen: 'HomeTab', params: target })
    return
  }
  NavigationService.navigate('App', { screen: 'HomeTab' })
  NavigationService.dispatch({ ...StackActions.push(screen, params), target: home.key })
}
