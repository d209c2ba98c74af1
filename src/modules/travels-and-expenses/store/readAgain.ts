import { NavigationService } from '@/navigation/navigationService'
import type { TravelRoutes } from '@/navigation/routes'
import { dispatch } from '@/store/handle'
import { requestTravelExpenseItem } from './requestTravelExpenseItem'
import { travelsAndExpensesUtil } from './travelsAndExpensesApi'

/**
 * A report has changed: reads it anew, or the list of reports, if its user is looking at that. Whoever
 * has gone elsewhere may have another report open by now, and every return reads in any case.
 */
export function readAgain(travelExpenseId: number) {
  const route = NavigationService.getNavigator()?.getCurrentRoute()
  if (route?.name === 'TravelsAndExpensesList')
    dispatch(travelsAndExpensesUtil.invalidateTags(['TravelsAndExpenses']))
  if (route?.name !== 'TravelExpenseDetails') return
  const shown = route.params as TravelRoutes['TravelExpenseDetails']
  if (shown.travelExpenseId === travelExpenseId)
    void dispatch(requestTravelExpenseItem({ travelExpenseId }))
}
