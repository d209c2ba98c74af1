import { ledgoraApi } from '@/api/client'
import { get, getIfAllowed, valueOf, valuesOf } from '@/api/envelope'
import { functionsApi } from '@/api/functionsApi'
import type { ApiEnvelope } from '@/api/types'
import { LdgPlaces } from '@/native/LdgPlaces'
import { inTime } from '@/platform/longestWait'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { RateCategoryTypeKey, VehicleType, VehicleType1881 } from './enums'
import type {
  Coordinates,
  MileagePassenger,
  MileageRates,
  RoutePoint,
  TripLookupResult,
} from './records'

/** In milliseconds. A trip can't be saved as long as one of its places is looked for. */
const LONGEST_SEARCH = 15_000

export async function findPlace(place: { id: string; description: string }): Promise<Coordinates> {
  const found = await inTime(
    LdgPlaces.getCoordinatesByAddress(place.description, place.id || undefined),
    LONGEST_SEARCH,
  )
  return { latitude: Number(found.latitude), longitude: Number(found.longitude) }
}

/** Employees and contacts. */
export const getPassengers = () =>
  getIfAllowed<MileagePassenger>('employee/searchForEmployeesAndContacts', {
    fields: 'id, firstName, lastName, pictureId',
    isInactive: 'false',
  })

const CLASSES: Record<VehicleType, VehicleType1881> = {
  [VehicleType.NotSet]: VehicleType1881.CarDiesel,
  [VehicleType.CarDiesel]: VehicleType1881.CarDiesel,
  [VehicleType.CarGasoline]: VehicleType1881.CarGasolineOrHybrid,
  [VehicleType.CarHybrid]: VehicleType1881.CarGasolineOrHybrid,
  [VehicleType.CarElectric]: VehicleType1881.CarZeroEmission,
  [VehicleType.TruckEuroV]: VehicleType1881.TruckEuroV,
  [VehicleType.TruckEuroVI]: VehicleType1881.TruckEuroVI,
}

/** What a vehicle is to the toll stations. A stored trip may have been driven with something else. */
export const get1881VehicleType = (vehicle: VehicleType) =>
  CLASSES[vehicle] ?? VehicleType1881.CarDiesel

/** How long a route is, and the tolls on it. */
export async function getTripData(points: RoutePoint[], vehicle: VehicleType) {
  const data = {
    routePoints: points.map(({ latitude, longitude }) => ({ latitude, longitude })),
    vehicleType: get1881VehicleType(vehicle),
  }
  const answer = ledgoraApi.post<ApiEnvelope<TripLookupResult | undefined>>({
    url: 'lookup/tripV2',
    data,
    isReading: true,
  })
  return (await answer).value
}

/** The line of the roads between the points. */
export async function getDirection(routePoints: RoutePoint[]) {
  const answer = await functionsApi.post<{ direction: Coordinates[] }>({
    url: 'getDirection',
    data: { routePoints },
  })
  return answer.direction
}

/** The service tells the kinds of mileage apart by their names. */
const CATEGORIES: Record<'en' | 'no', Record<RateCategoryTypeKey, string>> = {
  en: {
    Car: 'Car',
    PassengerSupplement: 'Car - passenger supplement',
    TrailerSupplement: 'Car - supplement for trailer',
  },
  no: {
    Car: 'Bil',
    PassengerSupplement: 'Bil - passasjertillegg',
    TrailerSupplement: 'Bil - tilhengertillegg',
  },
}

/** What a kilometre gives on a day. */
export async function getRates(date: string, employeeId: number, language: string) {
  const names = CATEGORIES[language === 'en' ? 'en' : 'no']
  const found = await valuesOf(
    get<{ id: number; name: string }>('travelExpense/rateCategory', {
      type: 'MILEAGE_ALLOWANCE',
      name: names.Car,
      dateFrom: date,
      dateTo: dayjs(date).endOf('year').format(SERVER_FORMAT),
      fields: '*',
    }),
  )
  const categories = found.filter(({ name }) => Object.values(names).includes(name))
  const values = await valueOf(
    get<Record<string, number>>('travelExpense/mileageAllowance/travelRates', {
      date,
      travelRateCategoryIds: categories.map(({ id }) => id).join(','),
      travelReportZoneId: '0',
      employeeId: String(employeeId),
    }),
  )
  const rateOf = (key: RateCategoryTypeKey) => {
    const id = categories.find(({ name }) => name === names[key])?.id
    return { id, value: id === undefined ? undefined : values[id] }
  }
  const { Car, PassengerSupplement, TrailerSupplement } = RateCategoryTypeKey
  const rates: MileageRates = {
    Car: rateOf(Car),
    PassengerSupplement: rateOf(PassengerSupplement),
    TrailerSupplement: rateOf(TrailerSupplement),
  }
  return rates
}

/** What a toll is booked as. A company may have taken it off its list, or keep the list to itself. */
export async function getTollCategory() {
  const [category] = await getIfAllowed<{ id: number }>('travelExpense/costCategory', {
    fields: 'id',
    description: 'bomavgift',
  })
  return category
}
