import {
  CommonActions,
  type NavigationState,
  useNavigation,
  useRoute,
} from '@react-navigation/native'
import { levelsAround } from './levelsAround'
import { NavigationService } from './navigationService'

/**
 * The way to leave a screen after waiting for an answer. It takes out that very screen, wherever its
 * user is by then, and its stack if nothing else is in it. What lies above stays, while going back
 * would close that. Another screen that has no use any more either is told by its key.
 */
export function useLeave(other?: string) {
  const navigation = useNavigation()
  const { key } = useRoute()
  const screen = other ?? key
  return () => {
    const root = NavigationService.getNavigator()?.getRootState() as NavigationState
    // The outermost holds the app itself.
    for (const { state, key } of levelsAround(root, screen).slice(0, -1)) {
      // Beside the tab that its user looks at, it can stay until they come back to it.
      if (state.type === 'tab' && state.routes[state.index]?.key !== key) return
      const routes = state.routes.filter(route => route.key !== key)
      if (state.type === 'tab' || !routes.length) continue
      const left = CommonActions.reset({ ...state, routes, index: routes.length - 1 })
      navigation.dispatch({ ...left, target: state.key })
      return
    }
  }
}
