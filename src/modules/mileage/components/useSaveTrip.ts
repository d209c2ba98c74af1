import { useEffect, useRef } from 'react'
import { showReport } from '@/modules/travels-and-expenses/showReport'
import { isShown } from '@/navigation/isShown'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { selectMileageState } from '../store/mileageSelectors'
import { mileageThunks } from '../store/mileageThunks'

const { createMileageOnExistingTravel, createMileageOnNewTravel } = mileageThunks

/** Saves the trip on its report, or on a new one, and shows that. A failure leaves the wizard open. */
export function useSaveTrip(leave: () => void) {
  const dispatch = useAppDispatch()
  const isOpen = useRef(false)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  const { selectedTravelId } = useAppSelector(selectMileageState).travelFields

  return async () => {
    const answer = await (selectedTravelId
      ? dispatch(createMileageOnExistingTravel(selectedTravelId))
      : dispatch(createMileageOnNewTravel()))
    if (answer.meta.requestStatus === 'rejected') return
    // Whoever has gone elsewhere meanwhile stays there.
    if (isShown('MileageTab2')) showReport(answer.payload as number)
    else if (isOpen.current) leave()
  }
}
