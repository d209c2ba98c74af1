import { mileageActions } from '@/modules/mileage/store/mileageSlice'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch } from '@/store/hooks'
import { openReports } from '../openReports'
import { INITIAL_STATE, travelsAndExpensesActions } from '../store/travelsAndExpensesSlice'
import { AddMenu, type AddMenuEntry } from './AddMenu'

type CreateTravelExpenseModalProps = { isVisible: boolean; onClose: () => void }

/** Begins a new report: with a receipt, with a travel or with a trip. */
export function CreateTravelExpenseModal(props: CreateTravelExpenseModalProps) {
  const dispatch = useAppDispatch()
  const entries: AddMenuEntry[] = [
    {
      titleKey: 'EXPENSE',
      icon: 'ShoppingBagIcon',
      onPress: () =>
        openTab('CameraTab', { screen: 'Camera', params: { triggeredFrom: 'TRAVEL_EXPENSE' } }),
    },
    {
      titleKey: 'TRAVEL',
      icon: 'AirplanemodeActiveIcon',
      onPress: () => {
        // The form creates a travel when the open report has no id.
        const { selectedTravelExpense } = INITIAL_STATE
        dispatch(travelsAndExpensesActions.setSelectedTravelExpense(selectedTravelExpense))
        openReports('TravelDetails')
      },
    },
    {
      titleKey: 'MILEAGE',
      icon: 'DirectionsCarIcon',
      onPress: () => {
        dispatch(mileageActions.reset())
        openReports('Mileage', { screen: 'MileageTab0' })
      },
    },
  ]
  return <AddMenu {...props} titleKey="CREATE" entries={entries} />
}
