import type { NavigatorScreenParams } from '@react-navigation/native'
import { openTab } from '@/navigation/openTab'
import type { TravelRoutes } from '@/navigation/routes'

/** Shows a screen of the report stack, from anywhere in the app. */
export const openReports = <Name extends keyof TravelRoutes>(
  ...[screen, params]: undefined extends TravelRoutes[Name]
    ? [screen: Name, params?: TravelRoutes[Name]]
    : [screen: Name, params: TravelRoutes[Name]]
) =>
  openTab('HomeTab', {
    screen: 'TravelsAndExpenses',
    params: { screen, params } as NavigatorScreenParams<TravelRoutes>,
  })
