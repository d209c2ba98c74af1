import { NavigationService } from './navigationService'
import type { TabRoutes } from './routes'

/**
 * Shows a screen of one of the tabs, from anywhere in the app. One that is open is gone back to; below
 * another one lies the tab's first, also when the tab hasn't been open yet.
 */
export const openTab = <Tab extends keyof TabRoutes>(screen: Tab, params: TabRoutes[Tab]) =>
  NavigationService.navigate('App', { screen, params: { initial: false, ...params } })
