import { createContext, useContext } from 'react'
import { useReturns } from '@/api/contact'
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

/**
 * For what is looked up for the trip of the wizard around: a number that changes whenever the network is
 * back. It is 0 while another trip lies above, as only the one in front is looked up.
 */
export function useTripVisit(): number {
  const isInFront = useAppSelector(selectMileageState) === useTrip()
  const returns = useReturns()
  return isInFront ? 1 + returns : 0
}
