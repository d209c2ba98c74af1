import { createContext, useContext } from 'react'
import { useAppSelector } from '@/store/hooks'
import { selectMileageState } from '../store/mileageSelectors'
import type { MileageState } from '../store/mileageSlice'

/** The key of the wizard around. */
export const WizardContext = createContext('')

/** The trip of the wizard around, also while another one lies above it. */
export function useTrip(): MileageState {
  const wizard = useContext(WizardContext)
  const front = useAppSelector(selectMileageState)
  let trip: MileageState | undefined = front
  while (trip && trip.wizard !== wizard) trip = trip.below
  // A wizard that is just opening has none yet.
  return trip ?? front
}

/** Whether the trip is the one that is looked up and changed: none lies above it. */
export const useIsInFront = (trip: MileageState) => useAppSelector(selectMileageState) === trip
