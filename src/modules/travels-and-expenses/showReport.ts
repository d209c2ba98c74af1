import { resetTab } from '@/navigation/resetTab'
import type { TravelExpenseCost } from './store/records'

/**
 * Leaves every form that is open: the tabs start afresh with this report, and with one of its costs
 * above it where one is given. From there back lead the list of reports and the home screen.
 */
export const showReport = (travelExpenseId: number, cost?: TravelExpenseCost) =>
  resetTab(
    'HomeTab',
    { name: 'Home' },
    {
      name: 'TravelsAndExpenses',
      routes: [
        { name: 'TravelsAndExpensesList' },
        { name: 'TravelExpenseDetails', params: { travelExpenseId } },
        ...(cost ? [{ name: 'TravelsAndExpensesCost', params: { cost, travelExpenseId } }] : []),
      ],
    },
  )
