import { useEffect } from 'react'
import { useAppDispatch } from '@/store/hooks'
import { mileageThunks } from '../store/mileageThunks'
import { isPlaced } from '../store/routePoints'
import { useIsInFront, useTrip } from './useTrip'

/** Keeps up with the trip: a new route has another length, another line and, as a new vehicle, other tolls. */
export function useTripLookups() {
  const dispatch = useAppDispatch()
  const trip = useTrip()
  const isInFront = useIsInFront(trip)
  const { routePoints, vehicleType, date } = trip
  const { values } = routePoints
  const isRouteKnown = isInFront && values.every(isPlaced)

  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestTripData())
  }, [isRouteKnown, values, vehicleType, dispatch])
  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestDirections())
  }, [isRouteKnown, values, dispatch])
  useEffect(() => {
    if (isInFront && date) void dispatch(mileageThunks.requestRates())
  }, [isInFront, date, dispatch])
}
