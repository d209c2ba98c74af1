import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { selectMileageState } from '../store/mileageSelectors'
import { mileageThunks } from '../store/mileageThunks'
import { isPlaced } from '../store/routePoints'

/** Keeps up with the trip: a new route has another length, another line and, as a new vehicle, other tolls. */
export function useTripLookups() {
  const dispatch = useAppDispatch()
  const { routePoints, vehicleType, date } = useAppSelector(selectMileageState)
  const { values } = routePoints
  const isRouteKnown = values.every(isPlaced)

  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestTripData())
  }, [isRouteKnown, values, vehicleType, dispatch])
  useEffect(() => {
    if (isRouteKnown) void dispatch(mileageThunks.requestDirections())
  }, [isRouteKnown, values, dispatch])
  useEffect(() => {
    if (date) void dispatch(mileageThunks.requestRates())
  }, [date, dispatch])
}
