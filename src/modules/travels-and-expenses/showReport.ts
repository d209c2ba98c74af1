import { CommonActions, type NavigationState } from '@react-navigation/native'
import { NavigationService } from '@/navigation/navigationService'
import type { TravelExpenseCost } from './store/records'

/**
 * Leaves every form that is open: the tabs start afresh with this report, and with one of its costs
 * above it where one is given. From there back lead the list of reports and the home screen.
 */
export function showReport(travelExpenseId: number, cost?: TravelExpenseCost) {
  const navigator = NavigationService.getNavigator()
  const app = navigator?.getRootState()?.routes.find(({ name }) => name === 'App')
  const reports = [
    { name: 'TravelsAndExpensesList' },
    { name: 'TravelExpenseDetails', params: { travelExpenseId } },
    ...(cost ? [{ name: 'TravelsAndExpensesCost', params: { cost } }] : []),
  ]
  const home = [{ name: 'Home' }, { name: 'TravelsAndExpenses', state: { routes: reports } }]
  // By the index the tabs know that something stands above the home screen.
  const tabs = { routes: [{ name: 'HomeTab', state: { index: 1, routes: home } }] }
  navigator?.dispatch({
    ...CommonActions.reset(tabs as unknown as NavigationState),
    target: app?.state?.key,
  })
}
