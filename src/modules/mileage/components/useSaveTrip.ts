import { showReport } from '@/modules/travels-and-expenses/showReport'
import { readAgain } from '@/modules/travels-and-expenses/store/readAgain'
import { notePlace } from '@/navigation/notePlace'
import { useLeave } from '@/navigation/useLeave'
import { useAppDispatch } from '@/store/hooks'
import { mileageThunks } from '../store/mileageThunks'
import { useTrip } from './useTrip'

const { createMileageOnExistingTravel, createMileageOnNewTravel } = mileageThunks

/** Saves the trip on its report, or on a new one, and shows that. A failure leaves the wizard open. */
export function useSaveTrip() {
  const dispatch = useAppDispatch()
  const leave = useLeave()
  const { selectedTravelId } = useTrip().travelFields

  return async () => {
    const isStillThere = notePlace()
    const answer = await (selectedTravelId
      ? dispatch(createMileageOnExistingTravel(selectedTravelId))
      : dispatch(createMileageOnNewTravel()))
    if (answer.meta.requestStatus === 'rejected') return
    const travelExpenseId = answer.payload as number
    if (isStillThere()) showReport(travelExpenseId)
    else {
      leave()
      readAgain(travelExpenseId)
    }
  }
}
