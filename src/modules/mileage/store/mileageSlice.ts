import { createSlice } from '@reduxjs/toolkit'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'

export const VehicleType = {
  NotSet: 0,
  CarElectric: 4,
  CarHybrid: 3,
  CarGasoline: 2,
  CarDiesel: 1,
  TruckEuroV: 5,
  TruckEuroVI: 6,
} as const
export type VehicleType = (typeof VehicleType)[keyof typeof VehicleType]

export const RoutePointType = {
  Stop: 0,
  Departure: 1,
  Destination: 2,
  IntermediateDestination: 3,
} as const
export type RoutePointType = (typeof RoutePointType)[keyof typeof RoutePointType]

export type RoutePoint = {
  /** The place's id, "" when there is none. */
  id: string
  /** The moment the point was made; unique within the route. */
  key: string
  description: string
  type: RoutePointType
  latitude?: number
  longitude?: number
}

export type MileagePassenger = {
  id: number | string
  firstName: string
  lastName: string
  pictureId: number
}

type Rate = { id?: number; value?: number }

export type MileageState = {
  routePoints: { values: RoutePoint[]; isRoundTrip: boolean; isEditing: boolean }
  vehicleType: VehicleType
  isCompanyCar: boolean
  isHavingTrailer: boolean
  passengers: {
    isHavingPassengers: boolean
    selectedPassengers: MileagePassenger[]
    employeeList: MileagePassenger[]
    isLoading: boolean
  }
  distance: string
  tollStations?: unknown[]
  tollStationsCost: string
  /** The line of the route on the map. */
  direction?: { latitude: number; longitude: number }[]
  rates: { Car?: Rate; PassengerSupplement?: Rate; TrailerSupplement?: Rate }
  isLoadingExistingMileage: boolean
  isLoadingHistoryMileage: boolean
  isLoadingMileageWithTravelDetails: boolean
  isLoadingTripData: boolean
  isIncludingTollCost: boolean
  travelFields: { selectedTravelId?: number }
  isReadOnly: boolean
  hasTollCostCategory: boolean
  date?: string
  purpose?: string
}

const startedAt = Date.now()

export const MILEAGE_INITIAL_STATE: MileageState = {
  routePoints: {
    values: [
      { id: '', key: `${startedAt - 2000}`, description: '', type: RoutePointType.Departure },
      {
        id: '',
        key: `${startedAt - 1000}`,
        description: '',
        type: RoutePointType.IntermediateDestination,
      },
    ],
    isRoundTrip: false,
    isEditing: false,
  },
  vehicleType: VehicleType.NotSet,
  isCompanyCar: false,
  isHavingTrailer: false,
  passengers: {
    isHavingPassengers: false,
    selectedPassengers: [],
    employeeList: [],
    isLoading: false,
  },
  distance: '0',
  tollStations: [],
  tollStationsCost: '0',
  direction: [],
  rates: {},
  isLoadingExistingMileage: false,
  isLoadingHistoryMileage: false,
  isLoadingMileageWithTravelDetails: false,
  isLoadingTripData: false,
  isIncludingTollCost: false,
  travelFields: {},
  isReadOnly: false,
  hasTollCostCategory: false,
}

export const { reducer: mileageReducer, actions: mileageActions } = createSlice({
  name: 'mileage',
  initialState: MILEAGE_INITIAL_STATE,
  reducers: {
    /** An empty trip of today. What is being loaded goes on. */
    reset: ({ isLoadingExistingMileage, isLoadingMileageWithTravelDetails }) => ({
      ...MILEAGE_INITIAL_STATE,
      isLoadingExistingMileage,
      isLoadingMileageWithTravelDetails,
      date: dayjs().format(SERVER_FORMAT),
    }),
  },
})
