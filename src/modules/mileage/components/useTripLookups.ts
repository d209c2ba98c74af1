import { useEffect, useState } from 'react'
import { useAppDispatch } from '@/store/hooks'
import { mileageThunks } from '../store/mileageThunks'
import { isPlaced } from '../store/routePoints'
import { useTrip, useTripVisit } from './useTrip'

/** Keeps up with the trip: a new route has another length, another line and, as a new vehicle, other tolls. */
export function useTripLookups() {
  const dispatch = useAppDispatch()
  const { routePoints, vehicleType, date } = useTrip()
  const { values } = routePoints
  const visit = useTripVisit()
  const [firstVisit] = useState(visit)
  const isRouteKnown = visit > 0 && values.every(isPlaced)

  useEffect(() => {
    // The first time they are being looked for already.
    if (visit > firstVisit) void dispatch(mileageThunks.locateRoutePoints())
  }, [visit, firstVisit, dispatch])
  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestTripData())
  }, [isRouteKnown, values, vehicleType, visit, dispatch])
  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestDirections())
  }, [isRouteKnown, values, visit, dispatch])
  useEffect(() => {
    if (visit && date) void dispatch(mileageThunks.requestRates())
  }, [visit, date, dispatch])
}
