/** What a trip was driven with, in the order in which the types are offered. */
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

/** The classes that tolls are told apart by. */
export const VehicleType1881 = {
  CarDiesel: 'CarDiesel',
  CarGasolineOrHybrid: 'CarGasolineOrHybrid',
  CarZeroEmission: 'CarZeroEmission',
  TruckEuroV: 'TruckEuroV',
  TruckEuroVI: 'TruckEuroVI',
} as const
export type VehicleType1881 = (typeof VehicleType1881)[keyof typeof VehicleType1881]

/**
 * A route begins with its departure. One way, it ends with the intermediate destination; there and back,
 * that one stands where the trip turns, and the destination is where it began.
 */
export const RoutePointType = {
  Stop: 0,
  Departure: 1,
  Destination: 2,
  IntermediateDestination: 3,
} as const
export type RoutePointType = (typeof RoutePointType)[keyof typeof RoutePointType]

export const RateCategoryTypeKey = {
  Car: 'Car',
  PassengerSupplement: 'PassengerSupplement',
  TrailerSupplement: 'TrailerSupplement',
} as const
export type RateCategoryTypeKey = (typeof RateCategoryTypeKey)[keyof typeof RateCategoryTypeKey]
