import {
  CommonActions,
  StackActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native'
import { trackScreenView } from '@/utils/analytics'
import { logger } from '@/utils/logger'

type Container = NavigationContainerRef<ParamListBase>
type AnyState = NavigationState | PartialState<NavigationState>
type Params = Record<string, unknown>

/** Every nested screen that is already open is gone back to, instead of opened a second time. */
const goingBack = (params?: Params): Params | undefined =>
  params?.screen
    ? { pop: true, ...params, params: goingBack(params.params as Params | undefined) }
    : params

/** The container as others may use it, also before it stands. */
function whenReady(container: Container) {
  const dispatch = (action: NavigationAction) => {
    if (container.isReady()) container.dispatch(action)
  }
  return {
    getCurrentRoute: () => container.getCurrentRoute(),
    getRootState: () => container.getRootState(),
    isReady: () => container.isReady(),
    canGoBack: () => container.canGoBack(),
    dispatch,
    navigate: (name: string, params?: Params) =>
      dispatch(CommonActions.navigate(name, goingBack(params), { pop: true })),
    reset: (state: AnyState) => dispatch(CommonActions.reset(state as NavigationState)),
    goBack: () => dispatch(CommonActions.goBack()),
  }
}

let navigator: ReturnType<typeof whenReady> | undefined
let lastScreen: string | undefined
const screenListeners = new Set<() => void>()
/** How many screens in front wait for their scripts. */
let awaited = 0

/** A navigator counts as a screen itself until it has named its first one, a moment later. */
const UNTIL_REST = 50
let report: ReturnType<typeof setTimeout> | undefined

/** Waiting screens, named "…Loading", don't count as one. */
function reportScreen() {
  if (awaited) return
  const screen = navigator?.getCurrentRoute()?.name
  if (!screen || screen === lastScreen || /^[A-Za-z]*Loading$/.test(screen)) return
  void trackScreenView(screen, lastScreen)
  logger.log.leaveBreadcrumb('Navigated', `from: ${lastScreen ?? 'start'} to: ${screen}`)
  lastScreen = screen
  screenListeners.forEach(tell => tell())
}

type ResetRoute = { name: string; params?: object; state?: ResetState }
type ResetState = { index?: number; routes: ResetRoute[] }

/** Moves the user on behalf of sagas and services, which are no screens. */
export const NavigationService = {
  setTopLevelNavigator: (container: Container) => {
    navigator = whenReady(container)
  },
  getNavigator: () => navigator,

  navigate: (target: string | { name: string; params?: Params }, params?: Params) => {
    if (typeof target === 'string') navigator?.navigate(target, params)
    else navigator?.navigate(target.name, target.params)
  },
  goBack: () => navigator?.goBack(),
  dispatch: (action: NavigationAction) => navigator?.dispatch(action),
  replace: (name: string, params?: Params) =>
    navigator?.dispatch(StackActions.replace(name, params)),
  popToTop: () => navigator?.dispatch(StackActions.popToTop()),

  /** Tells that the user sees nothing yet of the screen in front. Returns the way to end that. */
  awaitScreen: () => {
    awaited++
    return () => {
      awaited--
    }
  },
  /** Reports each change of screen, once the user has come to rest there. */
  trackNavigation: () => {
    clearTimeout(report)
    report = setTimeout(reportScreen, UNTIL_REST)
  },
  /** The last one that the user has seen anything of. */
  getScreen: () => lastScreen,
  onScreen: (listener: () => void) => {
    screenListeners.add(listener)
    return () => void screenListeners.delete(listener)
  },

  /** A copy of a navigation state that can be given to a reset. */
  getResetToState: (state?: AnyState): ResetState | undefined =>
    state && {
      index: state.index,
      routes: state.routes.map(({ name, params, state: nested }) => ({
        name,
        params,
        state: NavigationService.getResetToState(nested),
      })),
    },
}
