import type { TravelExpenseCost } from '@/modules/travels-and-expenses/store/records'
import type { RateCategoryTypeKey, RoutePointType, VehicleType } from './enums'

export type Coordinates = { latitude: number; longitude: number }

export type RoutePoint = Partial<Coordinates> & {
  /** The place's id, "" when there is none. */
  id: string
  /** The moment the point was made; unique within the route. */
  key: string
  description: string
  type: RoutePointType
}

export type MileagePassenger = {
  /** A text for whoever was typed in, or comes from a stored trip. */
  id: number | string
  firstName: string
  lastName: string
  pictureId: number
}

/** What a kilometre gives, in kroner; for a passenger supplement with each passenger. */
export type MileageRates = Partial<Record<RateCategoryTypeKey, { id?: number; value?: number }>>

/** A point of the route between departure and destination. */
export type DrivingStop = {
  id: number
  locationName: string
  latitude: number
  longitude: number
  type?: RoutePointType
  /** Among the stops, from 0. */
  sortIndex: number
  mileageAllowance?: { id: number }
}

/** A trip in a report, or a supplement to one: an allowance of its own that the trip is linked to. */
export type MileageAllowance = {
  id: number
  travelExpense?: { id: number }
  date?: string
  departureLocation?: string
  destination?: string
  km?: number
  /** In kroner for each kilometre. */
  rate?: number
  amount?: number
  vehicleType?: VehicleType
  isCompanyCar?: boolean
  rateCategory?: { id: number }
  drivingStops?: DrivingStop[]
  /** Only of a passenger supplement. */
  passengers?: { id: number; name: string }[]
  tollCost?: TravelExpenseCost
  passengerSupplement?: MileageAllowance
  trailerSupplement?: MileageAllowance
}

/** The stored trip that is being edited, with the rates that it was saved with. */
export type LoadedMileage = MileageAllowance & { rates: MileageRates }

export type TollStation = {
  name: string
  /** From the start; no two stations of a trip have the same. */
  distance: number
  prices?: { price?: number; rushHoursToll?: { price?: number } }[]
}

export type TripLookupResult = {
  /** In kilometres. */
  distance: number
  totalToll?: { totalPrice?: number }
  tollStations?: TollStation[]
}
