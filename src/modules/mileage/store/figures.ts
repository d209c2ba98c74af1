import { convertStringToNumber } from '@/utils/numbers'
import type { MileageState } from './mileageSlice'

// In kroner for each kilometre, where the service tells no rate.
export const DEFAULT_KM_RATE = 4.48
export const DEFAULT_TAX_FREE_KM_RATE = 3.5
export const DEFAULT_PASSENGER_SUPPLEMENT_RATE = 1
export const DEFAULT_TRAILER_SUPPLEMENT_RATE = 1

/** What a trip is paid by. The summary and the save take their numbers from here. */
export function figuresOf(trip: MileageState, isTaxFree: boolean) {
  const { rates, passengers, isIncludingTollCost, isCompanyCar } = trip
  const claimed = passengers.isHavingPassengers ? passengers.selectedPassengers : []
  const passengerRate = rates.PassengerSupplement?.value ?? DEFAULT_PASSENGER_SUPPLEMENT_RATE
  return {
    km: convertStringToNumber(trip.distance),
    carRate: rates.Car?.value ?? (isTaxFree ? DEFAULT_TAX_FREE_KM_RATE : DEFAULT_KM_RATE),
    passengers: claimed,
    /** For all of them. */
    passengersRate: claimed.length * passengerRate,
    trailerRate: rates.TrailerSupplement?.value ?? DEFAULT_TRAILER_SUPPLEMENT_RATE,
    toll: isIncludingTollCost && !isCompanyCar ? convertStringToNumber(trip.tollStationsCost) : 0,
  }
}
