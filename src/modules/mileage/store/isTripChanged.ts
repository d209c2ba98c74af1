import equal from 'fast-deep-equal'
import { convertStringToNumber } from '@/utils/numbers'
import { type MileageState, tripOf } from './mileageSlice'

/** What the user may have changed of a trip. */
const answersOf = ({ passengers, routePoints, ...trip }: MileageState) => ({
  isCompanyCar: trip.isCompanyCar,
  isHavingTrailer: trip.isHavingTrailer,
  vehicleType: trip.vehicleType,
  date: trip.date,
  distance: convertStringToNumber(trip.distance),
  toll: trip.isIncludingTollCost && convertStringToNumber(trip.tollStationsCost),
  isHavingPassengers: passengers.isHavingPassengers,
  passengers: passengers.selectedPassengers.map(({ id }) => id),
  route: routePoints.values.map(({ description, type }) => [description, type]),
})

/** Whether a trip differs from the stored one. A new trip always does. */
export const isTripChanged = (trip: MileageState) =>
  !trip.selectedMileage || !equal(answersOf(trip), answersOf(tripOf(trip.selectedMileage)))
