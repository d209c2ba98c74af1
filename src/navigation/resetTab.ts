import { NavigationService } from './navigationService'
import type { TabRoutes } from './routes'

/** A route, with those that stand above each other inside it. */
type OpenRoute = { name: string; params?: object; routes?: OpenRoute[] }
type State = { index: number; routes: { name: string; params?: object; state?: State }[] }

/** Whoever looks at the state before its navigator stands, as the tab bar does, needs the index too. */
const stateOf = (open: OpenRoute[]): State => ({
  index: open.length - 1,
  routes: open.map(({ routes, ...route }) => ({
    ...route,
    ...(routes && { state: stateOf(routes) }),
  })),
})

/** Starts the app's screens anew: these stand above each other in one of the tabs, the last in sight. */
export const resetTab = (tab: keyof TabRoutes, ...routes: OpenRoute[]) =>
  NavigationService.getNavigator()?.reset(
    stateOf([{ name: 'App', routes: [{ name: tab, routes }] }]),
  )
