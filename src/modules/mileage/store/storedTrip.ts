/*
 * Turns a mileage allowance as the service stores it into what the trip editor holds, and finds
 * the lines that are linked to it. editorOf builds the editor's state on linkedLinesOf, ratesOf
 * and routeOf, and puts the same rates both on the selected mileage and beside it. saveTrip calls
 * linkedLinesOf as well, to learn which lines a stored trip already has. Nothing here changes the
 * record that comes in.
 */
import { formatNumber } from '@/utils/numbers'
import { RoutePointType, VehicleType } from './enums'
import type { MileageState } from './mileageSlice'
import type { MileageAllowance, MileageRates, RoutePoint } from './records'
import { newPoint } from './routePoints'

/** A point of a type that the app doesn't know is a stop. */
export const mapNumberToRoutePointType = (type?: number) =>
  Object.values(RoutePointType).find(known => known === type) ?? RoutePointType.Stop

/** The service may name a line that isn't there with the id 0. */
const ifThere = <Line extends { id: number }>(line?: Line) => (line?.id ? line : undefined)

/** The lines of the report that belong to a trip. */
export const linkedLinesOf = (mileage?: MileageAllowance) => ({
  passengerSupplement: ifThere(mileage?.passengerSupplement),
  trailerSupplement: ifThere(mileage?.trailerSupplement),
  tollCost: ifThere(mileage?.tollCost),
})

/**
 * Follows linkedLinesOf, but KINDS in saveTrip lists the same names by hand, so a further line has
 * to be added in both.
 */
export type LinkedLines = ReturnType<typeof linkedLinesOf>

/**
 * A supplement is stored with the rate for all passengers together, so 6 for 3 persons gives 2
 * each. A rate of 0 counts as none.
 */
const rateOf = ({ rateCategory, rate }: MileageAllowance, persons = 1) =>
  rate ? { id: rateCategory?.id, value: rate / persons } : undefined

/** The rates that a stored trip was saved with, as far as it has them. */
function ratesOf(mileage: MileageAllowance): MileageRates {
  const { passengerSupplement, trailerSupplement } = linkedLinesOf(mileage)
  // Without passengers the count is 0 or undefined, and the rate is left out below rather than
  // divided by zero.
  const count = passengerSupplement?.passengers?.length
  const rates: MileageRates = {
    Car: rateOf(mileage),
    PassengerSupplement:
      passengerSupplement && count ? rateOf(passengerSupplement, count) : undefined,
    TrailerSupplement: trailerSupplement && rateOf(trailerSupplement),
  }
  // Drops the keys without a rate, so that they are absent rather than present as undefined.
  return Object.fromEntries(Object.entries(rates).filter(([, rate]) => rate))
}

function routeOf({ drivingStops, departureLocation, destination }: MileageAllowance) {
  const stops = (drivingStops ?? []).map(
    ({ locationName, latitude, longitude, type }): RoutePoint => ({
      ...newPoint(mapNumberToRoutePointType(type), locationName),
      latitude: Number(latitude),
      longitude: Number(longitude),
    }),
  )
  // The turning point of a round trip is stored among the stops. Stops of Stop and
  // IntermediateDestination thus give Departure, Stop, IntermediateDestination, Destination; a
  // lone Stop gives Departure, Stop, IntermediateDestination, and no round trip.
  const isRoundTrip = stops.some(({ type }) => type === RoutePointType.IntermediateDestination)
  const { Departure, Destination, IntermediateDestination } = RoutePointType
  const values = [
    newPoint(Departure, departureLocation),
    ...stops,
    newPoint(isRoundTrip ? Destination : IntermediateDestination, destination),
  ]
  return { values, isRoundTrip, isEditing: false }
}

/** A stored trip as the editor holds it. Of its ends only the addresses are known. */
export function editorOf(mileage: MileageAllowance): Partial<MileageState> {
  const { passengerSupplement, trailerSupplement, tollCost } = linkedLinesOf(mileage)
  const rates = ratesOf(mileage)
  const toll = tollCost?.amountCurrencyIncVat ?? 0
  return {
    selectedMileage: { ...mileage, rates },
    rates,
    routePoints: routeOf(mileage),
    date: mileage.date,
    distance: formatNumber(mileage.km),
    isDistanceSettled: true,
    tollStationsCost: formatNumber(toll),
    isTollSettled: toll !== 0,
    isIncludingTollCost: toll !== 0,
    isCompanyCar: mileage.isCompanyCar ?? false,
    isHavingTrailer: Boolean(trailerSupplement),
    vehicleType: mileage.vehicleType ?? VehicleType.NotSet,
    travelFields: { selectedTravelId: mileage.travelExpense?.id },
    passengers: {
      isHavingPassengers: Boolean(passengerSupplement),
      selectedPassengers: (passengerSupplement?.passengers ?? []).map(({ id, name }) => {
        // Only the first word becomes the first name: "One Two Three" gives "One" and "Two Three".
        // contentsOf joins them with a space again, so the name survives a save.
        const [firstName = '', ...others] = name.split(' ')
        return { id: String(id), firstName, lastName: others.join(' '), pictureId: 0 }
      }),
      employeeList: [],
    },
  }
}
