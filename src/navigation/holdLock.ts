import type {
  NavigationAction,
  ParamListBase,
  PartialState,
  Router,
  StackNavigationState,
} from '@react-navigation/native'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'

type State = StackNavigationState<ParamListBase>

/** All that may stand above the tabs of a locked app. Not the choice of a new code, say. */
const BEFORE_UNLOCK = new Set(['AutomaticAuth', 'Update'])

const leadsPastLock = ({ routes, index }: State | PartialState<State>) =>
  selectIsLocked(getState()) &&
  routes.some(({ name }) => name === 'App') &&
  !BEFORE_UNLOCK.has(routes.at(index ?? -1)?.name ?? '')

/**
 * The main stack's part in the lock: it takes no state that shows the tabs of a locked app, whoever
 * navigates. A screen that lies below the PIN screen may do so when an answer comes late.
 */
export const holdLock = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = router.getStateForAction(state, action, options)
    return next && leadsPastLock(next) ? state : next
  },
  // Who navigates within the tabs brings them to the front this way.
  getStateForRouteFocus(state, key) {
    const next = router.getStateForRouteFocus(state, key)
    return leadsPastLock(next) ? state : next
  },
})
