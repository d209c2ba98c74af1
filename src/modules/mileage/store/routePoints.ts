import { RoutePointType } from './enums'
import type { Coordinates, RoutePoint } from './records'

export type Route = { values: RoutePoint[]; isRoundTrip: boolean; isEditing: boolean }

let lastKey = 0

/** The moment in milliseconds, or the next one that is free. */
function newKey() {
  lastKey = Math.max(lastKey + 1, Date.now())
  return String(lastKey)
}

export const newPoint = (type: RoutePointType, description = ''): RoutePoint => ({
  id: '',
  key: newKey(),
  description,
  type,
})

/** A coordinate that couldn't be read may be 0. */
export const isPlaced = (point: RoutePoint): point is RoutePoint & Coordinates =>
  Boolean(point.latitude && point.longitude)

const addressesOf = (points: RoutePoint[]) =>
  JSON.stringify(points.map(({ description }) => description))

/** Whether two routes lead by the same addresses. */
export const getIsRoutePointsListEqual = (first: RoutePoint[], second: RoutePoint[]) =>
  addressesOf(first) === addressesOf(second)

// The rules of the list. They change the route that they are given.

const closingType = ({ isRoundTrip }: Route) =>
  isRoundTrip ? RoutePointType.Destination : RoutePointType.IntermediateDestination

export function addPoint(route: Route) {
  const type = closingType(route)
  const last = route.values.find(point => point.type === type)
  if (last) last.type = RoutePointType.Stop
  route.values.push(newPoint(type))
}

/** Without a stop there is nothing to delete. */
function endEditing(route: Route) {
  if (route.values.length <= (route.isRoundTrip ? 3 : 2)) route.isEditing = false
}

export function removePoint(route: Route, index: number) {
  route.values.splice(index, 1)
  endEditing(route)
}

export function reverse(route: Route) {
  route.values.reverse()
  const [first] = route.values
  const last = route.values.at(-1)
  if (first) first.type = RoutePointType.Departure
  if (last) last.type = closingType(route)
}

export function turnBack(route: Route) {
  const [first] = route.values
  route.isRoundTrip = true
  if (first) route.values.push({ ...first, key: newKey(), type: RoutePointType.Destination })
}

/** Whatever was driven on the way back goes with it. */
export function stayThere(route: Route) {
  const turn = route.values.findIndex(({ type }) => type === RoutePointType.IntermediateDestination)
  route.isRoundTrip = false
  if (turn > 0) route.values.splice(turn + 1)
  endEditing(route)
}

/** Takes over a new order. Whichever point is last now closes the route. */
export function reorder(route: Route, values: RoutePoint[]) {
  const type = closingType(route)
  const closing = values.find(point => point.type === type)
  const last = values.at(-1)
  route.values = values.map(point => {
    if (point === last) return { ...point, type }
    return point === closing && last ? { ...point, type: last.type } : point
  })
}

/**
 * Changes where a point is; what isn't told of the new place isn't known. The return that was copied from
 * a departure goes along with it.
 */
export function movePoint(
  { values, isRoundTrip }: Route,
  key: string,
  place: Partial<Pick<RoutePoint, 'id' | 'description'> & Coordinates>,
) {
  const point = values.find(one => one.key === key)
  if (!point) return
  const closing = isRoundTrip && point === values[0] ? values.at(-1) : undefined
  const isCopy = closing?.description === point.description
  const there = { latitude: undefined, longitude: undefined, ...place }
  Object.assign(point, there)
  if (closing && isCopy) Object.assign(closing, there)
}
