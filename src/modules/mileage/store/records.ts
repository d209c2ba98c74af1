import type { TravelExpenseCost } from '@/modules/travels-and-expenses/store/records'
import type { RoutePointType, VehicleType } from './mileageSlice'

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
