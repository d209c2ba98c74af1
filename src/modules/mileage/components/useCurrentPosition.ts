import { useEffect, useRef, useState } from 'react'
import { LdgPlaces } from '@/native/LdgPlaces'
import { requestPermission } from '@/platform/permissions'
import { readPosition } from '@/platform/position'
import { useAppDispatch } from '@/store/hooks'
import { logger } from '@/utils/logger'
import { mileageActions } from '../store/mileageSlice'
import { useTrip, useTripVisit } from './useTrip'

/** In milliseconds. */
const LONGEST_READING = 5000

async function readPlace(permission: Promise<string>) {
  if ((await permission) !== 'granted') return
  const position = await readPosition(LONGEST_READING).catch((failure: unknown) =>
    logger.log.error(new Error('Failed to get current position'), { failure }),
  )
  if (!position) return
  const { latitude, longitude } = position
  const description = await LdgPlaces.getAddressByCoordinates(latitude, longitude).catch(() => '')
  return description ? { id: '', description, latitude, longitude } : undefined
}

/** Suggests where the phone is as the departure of a new trip that belongs to no report yet. */
export function useCurrentPosition() {
  const dispatch = useAppDispatch()
  const { selectedMileage, travelFields } = useTrip()
  const [isNew] = useState(!selectedMileage && !travelFields.selectedTravelId)
  const visit = useTripVisit()
  // The place is looked for again once the network is back, but nobody is asked twice.
  const permission = useRef<Promise<string>>(undefined)

  useEffect(() => {
    if (!isNew || !visit) return
    let isOpen = true
    permission.current ??= requestPermission('location').catch(() => 'denied')
    void readPlace(permission.current).then(place => {
      if (place && isOpen) dispatch(mileageActions.setDeparture(place))
    })
    return () => {
      isOpen = false
    }
  }, [isNew, visit, dispatch])
}
