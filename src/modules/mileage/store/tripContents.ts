/*
 * Works out from the editor's state what is to be stored of a trip, without storing it. The sums
 * come from figuresOf, and the allowance and its supplements share one shape that differs in rate
 * and category. A line that comes out undefined is one the trip shall not have: saveTrip compares
 * the result with the stored lines to decide what to create, keep or remove.
 */
import { TEXT, type TextEntry } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { NOK } from '@/modules/travels-and-expenses/store/records'
import type { RateCategoryTypeKey } from './enums'
import { figuresOf } from './figures'
import type { MileageState } from './mileageSlice'

/** What the service is to hold of a trip: the allowance itself, and each line that it is linked to. */
export function contentsOf(trip: MileageState, isTaxFree: boolean, language: string) {
  const { km, carRate, passengers, passengersRate, trailerRate, toll } = figuresOf(trip, isTaxFree)
  const points = trip.routePoints.values
  // With no points both ends are empty strings; with a single point both ends are that point.
  const [departureLocation, destination] = [points[0], points.at(-1)].map(
    point => point?.description ?? '',
  )
  const { date, isCompanyCar, vehicleType } = trip
  const allowance = (key: RateCategoryTypeKey, rate: number) => {
    // Without a category id the rate is still passed on, only without its category.
    const id = trip.rates[key]?.id
    const rateCategory = id ? { id } : undefined
    return { departureLocation, destination, date, isCompanyCar, km, rate, rateCategory }
  }
  const line = (textKey: TextEntry, place?: string) =>
    `${internationalize({ language, textKey })}: ${place}`

  // The ends are named in the allowance, so only the points between them become driving stops. Of
  // four points the second and third remain, with sortIndex 0 and 1.
  return {
    trip: { ...allowance('Car', carRate), vehicleType },
    drivingStops: points
      .slice(1, -1)
      .map(({ description: locationName, latitude, longitude, type }, sortIndex) => ({
        locationName,
        latitude,
        longitude,
        type,
        sortIndex,
      })),
    passengerSupplement: passengers.length
      ? {
          ...allowance('PassengerSupplement', passengersRate),
          passengers: passengers.map(({ firstName, lastName }) => ({
            name: `${firstName} ${lastName}`.trim(),
          })),
        }
      : undefined,
    trailerSupplement: trip.isHavingTrailer
      ? allowance('TrailerSupplement', trailerRate)
      : undefined,
    tollCost: toll
      ? {
          currency: { id: NOK.id, code: NOK.code },
          amountCurrencyIncVat: toll,
          date,
          comments: `${line(TEXT.FROM, departureLocation)}\n${line(TEXT.TO, destination)}`,
        }
      : undefined,
  }
}
