/*
 * Answers two requests about a route given as points: its length with the tolls on it, and a
 * curved line along it. Both read the points with `pointsIn` and pair them with `legsOf`, so fewer
 * than two points give length 0 and an empty line. The tolls follow from the length and the
 * vehicle type alone.
 */
import type { Call } from '../kernel/call.ts'
import { unreadable } from '../kernel/failure.ts'
import { asText, isObject, number } from '../kernel/members.ts'
import { post } from '../kernel/routes.ts'
import { distanceBetween } from './places.ts'
import type { Point } from './places.ts'

// What a car passes on its way: the length of the road, its line on the map, and the tolls.

function pointsIn({ body: { routePoints } }: Call): Point[] {
  if (!Array.isArray(routePoints)) throw unreadable('"routePoints" is missing')
  return routePoints.filter(isObject).map(({ latitude, longitude }) => ({
    latitude: number().read(latitude, 'latitude'),
    longitude: number().read(longitude, 'longitude'),
  }))
}

/** Each point with the next one. */
const legsOf = (points: Point[]) =>
  points.slice(1).map((to, index): [from: Point, to: Point] => [points[index] ?? to, to])

/** Roads are longer than the way a bird takes. */
const DETOUR = 1.3
const FREE = 20
const APART = 50
const RUSH_HOURS = 10

const priceFor = (vehicle: string) => {
  if (vehicle === 'CarZeroEmission') return 16
  return vehicle.startsWith('Truck') ? 78 : 32
}

post('lookup/tripV2', call => {
  const straight = legsOf(pointsIn(call)).reduce(
    (length, [from, to]) => length + distanceBetween(from, to),
    0,
  )
  const distance = Math.round(straight * DETOUR * 10) / 10
  const price = priceFor(asText(call.body.vehicleType))
  // A station counts only when the trip is longer than the way to it: 20 km gives none, 20.1 one,
  // 70 still one and 70.1 two.
  const count = Math.max(0, Math.ceil((distance - FREE) / APART))
  const tollStations = Array.from({ length: count }, (_, index) => ({
    name: `Bomstasjon ${index + 1}`,
    distance: FREE + index * APART,
    prices: [{ price, rushHoursToll: { price: price + RUSH_HOURS } }],
  }))
  // Without stations `count` is 0, and spreading 0 adds nothing, so `totalToll` is left out.
  return { distance, ...(count && { totalToll: { totalPrice: count * price } }), tollStations }
})

const STEPS = 10
const BEND = 0.06

/** A leg as a shallow arc. */
const bend = ([from, to]: [Point, Point]) =>
  Array.from({ length: STEPS }, (_, index) => {
    // Dividing by STEPS - 1 brings the last share to 1, so the arc reaches the end of its leg.
    const share = index / (STEPS - 1)
    const aside = Math.sin(share * Math.PI) * BEND
    const north = to.latitude - from.latitude
    const east = to.longitude - from.longitude
    // The offset stands at right angles to the leg: one that runs due north by 1 degree bulges
    // west by almost 0.06.
    return {
      latitude: from.latitude + share * north + aside * east,
      longitude: from.longitude + share * east - aside * north,
    }
  })

post('/functions/getDirection', call => ({ direction: legsOf(pointsIn(call)).flatMap(bend) }))
