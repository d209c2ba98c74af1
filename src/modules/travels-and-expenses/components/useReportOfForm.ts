import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import type { TravelRoutes } from '@/navigation/routes'
import { getState } from '@/store/handle'
import { selectHeldReport, selectSelectedTravelExpense } from '../store/travelsAndExpensesSelectors'

type FormRoute = RouteProp<TravelRoutes, 'TravelsAndExpensesCost' | 'PerDiem' | 'TravelDetails'>

/** The report that a form was opened for, as it stood then. Whatever is read later, the form stays its own. */
export function useReportOfForm() {
  const { travelExpenseId = 0 } = useRoute<FormRoute>().params ?? {}
  const [report] = useState(
    () =>
      selectHeldReport(travelExpenseId)(getState()).report ??
      selectSelectedTravelExpense(getState()),
  )
  return report
}
