import { openTab } from '@/navigation/openTab'
import type { TabRoutes } from '@/navigation/routes'
import type { TravelExpenseCost } from './store/records'

/**
 * Shows a report in place of the form that has made or changed it, with one of its costs above it where
 * one is given. From there back lead the list of reports and what was open below.
 */
export const showReport = (
  travelExpenseId: number,
  cost?: TravelExpenseCost,
  open = (report: NonNullable<TabRoutes['HomeTab']>) => openTab('HomeTab', report),
) =>
  open({
    screen: 'TravelsAndExpenses',
    params: {
      state: {
        routes: [
          { name: 'TravelsAndExpensesList' },
          { name: 'TravelExpenseDetails', params: { travelExpenseId } },
          ...(cost
            ? [{ name: 'TravelsAndExpensesCost' as const, params: { cost, travelExpenseId } }]
            : []),
        ],
      },
    },
  })
