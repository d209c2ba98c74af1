import {
  type EventArg,
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import { NavigationService } from './navigationService'
import { tabInFront } from './openApp'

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
 * Shows a screen of the home tab above everything that is open, which is as it was on the way back. For
 * what comes from outside, and for what that leads to. One that is in front already stays.
 */
export function openAbove({ screen = 'Home', params }: Target) {
  const root = NavigationService.getNavigator()?.getRootState()
  const home = stateIn(stateIn(root, 'App'), 'HomeTab')
  const target = { screen: 'HomeTab', params: { screen, params, initial: false } }
  if (!home || isInFront({ screen: 'App', params: target }, root)) {
    NavigationService.navigate('App', target)
    return
  }
  const backTo = tabInFront()
  NavigationService.navigate('App', { screen: 'HomeTab' })
  const push = StackActions.push(screen, { ...params, backTo })
  NavigationService.dispatch({ ...push, target: home.key })
}

type Closing = { route: { params?: object }; navigation: NavigationProp<ParamListBase> }
type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>

/** For the home tab's stack: whoever was in another tab when a screen was opened above goes back there. */
export const returnToTab = ({ route, navigation }: Closing) => ({
  beforeRemove: ({ data }: Removal) => {
    const { backTo } = (route.params ?? {}) as { backTo?: string }
    // Not when the tabs start anew, say.
    const isWayBack = ['GO_BACK', 'POP'].includes(data.action.type) && navigation.isFocused()
    if (backTo && isWayBack) navigation.getParent()?.navigate(backTo)
  },
})
