import { createTestStore } from '@/testing/testStore'
import { RoutePointType, VehicleType } from './enums'
import { isTripChanged } from './isTripChanged'
import type { MileageHistoryEntry } from './mileageHistorySlice'
import { selectIsMileageAwaited } from './mileageSelectors'
import { mileageActions as actions, mileageReducer, type MileageState } from './mileageSlice'
import { mileageThunks as thunks } from './mileageThunks'
import type { MileageAllowance, RoutePoint, TripLookupResult } from './records'
import * as requests from './requests'

jest.mock('./requests')

const TYPES = 'SADT'
/** "A:Oslo S:Hamar T:Bergen": departure (A), stops, where it turns or ends (T), and the return (D). */
const routeOf = ({ routePoints }: MileageState) =>
  routePoints.values.map(({ type, description }) => `${TYPES[type]}:${description}`).join(' ')

function tripWith(text: string, isRoundTrip: boolean, isEditing = false): MileageState {
  const values = text.split(' ').map((point, index) => ({
    id: '',
    key: String(index),
    description: point.slice(2),
    type: TYPES.indexOf(point.charAt(0)) as RoutePointType,
  }))
  return {
    ...mileageReducer(undefined, actions.reset()),
    routePoints: { values, isRoundTrip, isEditing },
  }
}

const { addEmptyRoutePoint, setIsRoundTrip, reverseRoutePointsList } = actions
const remove = actions.removeIntermediateRoutePoint

test.each([
  ['A:a T:b', false, addEmptyRoutePoint(), 'A:a S:b T:'],
  ['A:a T:b D:a', true, addEmptyRoutePoint(), 'A:a T:b S:a D:'],
  ['A:a T:b S:a D:', true, setIsRoundTrip(false), 'A:a T:b'],
  ['A:a S:s T:b', false, setIsRoundTrip(true), 'A:a S:s T:b D:a'],
  ['A:a S:s T:b D:a', true, reverseRoutePointsList(), 'A:a T:b S:s D:a'],
  ['A:a S:s T:b', false, reverseRoutePointsList(), 'A:b S:s T:a'],
  ['A:a S:s T:b', false, remove(1), 'A:a T:b'],
])('"%s" becomes another route', (before, isRoundTrip, action, after) => {
  expect(routeOf(mileageReducer(tripWith(before, isRoundTrip), action))).toBe(after)
})

test('whichever point is dragged to the end closes the route', () => {
  const trip = tripWith('A:a S:s1 S:s2 T:b', false)
  const [a, s1, s2, b] = trip.routePoints.values as [RoutePoint, RoutePoint, RoutePoint, RoutePoint]
  const dragged = mileageReducer(trip, actions.handleListReorder([a, b, s1, s2]))
  expect(routeOf(dragged)).toBe('A:a S:b S:s1 T:s2')
})

test.each([
  ['A:a S:s T:b', false, remove(1)],
  ['A:a T:b D:a', true, setIsRoundTrip(false)],
])('"%s" has no stop left to delete after that', (before, isRoundTrip, action) => {
  const { routePoints } = mileageReducer(tripWith(before, isRoundTrip, true), action)
  expect(routePoints.isEditing).toBe(false)
})

const stored: MileageAllowance = {
  id: 7,
  date: '2026-03-11',
  departureLocation: 'Oslo',
  destination: 'Hamar',
  km: 1234.5,
  rate: 5,
  rateCategory: { id: 11 },
  travelExpense: { id: 9 },
  tollCost: { id: 3, amountCurrencyIncVat: 50 },
  passengerSupplement: {
    id: 8,
    rate: 6,
    rateCategory: { id: 12 },
    passengers: [{ id: 1, name: 'Kari Anne Moe' }],
  },
}

type Mock<Result> = { mockImplementation: (request: () => Promise<Result>) => unknown }

/** Answers that are given when the test says so, in any order. */
function answerLater<Result>(request: Mock<Result>) {
  const answers: ((result: Result) => void)[] = []
  request.mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  return async (index: number, result: Result) => {
    answers[index]?.(result)
    await new Promise(resolve => setTimeout(resolve))
  }
}

function open() {
  const { dispatch, getState } = createTestStore()
  dispatch(actions.reset())
  return {
    dispatch,
    trip: () => getState().mileage,
    isAwaited: () => selectIsMileageAwaited(getState()),
  }
}

const found = (distance: number, totalPrice: number): TripLookupResult => ({
  distance,
  totalToll: { totalPrice },
  tollStations: [],
})

test('a stored trip opens as it was saved, and keeps its rates on another day', async () => {
  const { dispatch, trip } = open()
  dispatch(actions.loadExistingMileage(stored))
  expect(isTripChanged(trip())).toBe(false)
  expect(trip()).toMatchObject({
    distance: '1 234,50',
    tollStationsCost: '50,00',
    isIncludingTollCost: true,
  })
  expect(trip().passengers.selectedPassengers).toMatchObject([
    { id: '1', firstName: 'Kari', lastName: 'Anne Moe' },
  ])
  jest.mocked(requests.getRates).mockResolvedValue({
    Car: { id: 1, value: 9 },
    PassengerSupplement: { id: 1, value: 9 },
    TrailerSupplement: { id: 13, value: 2 },
  })
  await dispatch(thunks.requestRates())
  expect(trip().rates).toEqual({
    Car: { id: 11, value: 5 },
    PassengerSupplement: { id: 12, value: 6 },
    TrailerSupplement: { id: 13, value: 2 },
  })
  dispatch(actions.setVehicle(VehicleType.CarDiesel))
  expect(isTripChanged(trip())).toBe(true)
})

test('a look-up fills in what nobody has said', async () => {
  const { dispatch, trip } = open()
  const lookUp = async (distance: number, toll: number) => {
    jest.mocked(requests.getTripData).mockResolvedValue(found(distance, toll))
    await dispatch(thunks.requestTripData())
    return [trip().distance, trip().tollStationsCost]
  }
  // A trip that begins from a report brings no distance.
  dispatch(
    actions.loadTravelDetails({ selectedTravelId: 1, departure: 'Oslo', destination: 'Hamar' }),
  )
  expect(await lookUp(100, 32)).toEqual(['100,00', '32,00'])
  dispatch(actions.setDistance('90'))
  dispatch(actions.setVehicle(VehicleType.CarElectric))
  expect(await lookUp(100, 16)).toEqual(['90', '16,00'])
  dispatch(actions.loadExistingMileage(stored))
  expect(await lookUp(100, 16)).toEqual(['1 234,50', '50,00'])
  dispatch(actions.reverseRoutePointsList())
  expect(await lookUp(101, 17)).toEqual(['101,00', '17,00'])
  dispatch(actions.loadMileageFromHistory({ ...trip(), distance: '80,00' } as MileageHistoryEntry))
  expect(await lookUp(101, 18)).toEqual(['80,00', '18,00'])
})

test('only the newest look-up counts, and none for a trip that has gone', async () => {
  const { dispatch, trip, isAwaited } = open()
  const answer = answerLater(jest.mocked(requests.getTripData))
  void dispatch(thunks.requestTripData())
  void dispatch(thunks.requestTripData())
  await answer(0, found(1, 1))
  expect([trip().distance, isAwaited()]).toEqual(['0', true])
  await answer(1, found(2, 2))
  expect([trip().distance, isAwaited()]).toEqual(['2,00', false])
  void dispatch(thunks.requestTripData())
  dispatch(actions.reset())
  expect(isAwaited()).toBe(false)
  await answer(2, found(3, 3))
  expect(trip().distance).toBe('0')
})

test('nobody is paid for the former route when the new one can not be looked up', async () => {
  const { dispatch, trip } = open()
  const lookUp = async () => {
    await dispatch(thunks.requestTripData())
    return [trip().distance, trip().tollStationsCost]
  }
  jest.mocked(requests.getTripData).mockResolvedValue(found(921.7, 320))
  await lookUp()
  jest.mocked(requests.getTripData).mockRejectedValue(new Error('No answer'))
  dispatch(actions.setVehicle(VehicleType.CarElectric))
  expect(await lookUp()).toEqual(['921,70', '320,00'])
  dispatch(actions.reverseRoutePointsList())
  dispatch(actions.setDistance('46,8'))
  expect(await lookUp()).toEqual(['46,8', '0'])
  dispatch(actions.reverseRoutePointsList())
  expect(await lookUp()).toEqual(['0', '0'])
  dispatch(actions.setTollStationsCost('32'))
  expect(await lookUp()).toEqual(['0', '32'])
})

test('the vehicle that is chosen already keeps its look-up', async () => {
  const { dispatch, trip } = open()
  dispatch(actions.setVehicle(VehicleType.CarElectric))
  const answer = answerLater(jest.mocked(requests.getTripData))
  void dispatch(thunks.requestTripData())
  dispatch(actions.setVehicle(VehicleType.CarElectric))
  await answer(0, found(10, 16))
  expect([trip().distance, trip().tollStationsCost]).toEqual(['10,00', '16,00'])
})

test('a place goes to the point that it was chosen for, wherever that is by then', async () => {
  const { dispatch, trip } = open()
  const answer = answerLater(jest.mocked(requests.findPlace))
  const choose = (index: number, description: string) => {
    const { key } = trip().routePoints.values[index]!
    void dispatch(thunks.requestCoordinatesForPlace({ key, place: { id: '', description } }))
  }
  choose(0, 'Oslo')
  choose(1, 'Hamar')
  dispatch(actions.reverseRoutePointsList())
  await answer(0, { latitude: 59, longitude: 10 })
  // Where the phone is comes too late.
  dispatch(actions.setDeparture({ id: '', description: 'Moss', latitude: 1, longitude: 1 }))
  expect(trip().routePoints.values).toMatchObject([
    { description: 'Hamar' },
    { description: 'Oslo', latitude: 59 },
  ])
  expect(trip().routePoints.values[0]?.latitude).toBeUndefined()
})

test('another place is nowhere until it is found, and nobody is paid for the way to the former', async () => {
  const { dispatch, trip } = open()
  const values = ['Oslo', 'Hamar'].map((description, key) => ({
    id: '',
    key: String(key),
    description,
    type: key ? RoutePointType.IntermediateDestination : RoutePointType.Departure,
    latitude: 60,
    longitude: 10,
  }))
  const routePoints = { values, isRoundTrip: false, isEditing: false }
  const earlier = { ...trip(), routePoints, distance: '120,00' } as MileageHistoryEntry
  const choose = (description: string) =>
    dispatch(thunks.requestCoordinatesForPlace({ key: '1', place: { id: '', description } }))

  dispatch(actions.loadMileageFromHistory(earlier))
  const { values: chosen } = trip().routePoints
  dispatch(actions.loadMileageFromHistory(earlier))
  // The screen looks up each new list.
  expect(trip().routePoints.values).not.toBe(chosen)
  const answer = answerLater(jest.mocked(requests.findPlace))
  void choose('Moss')
  expect(trip().routePoints.values[1]?.latitude).toBeUndefined()
  // The same trip once more: its points have the same keys.
  dispatch(actions.loadMileageFromHistory(earlier))
  await answer(0, { latitude: 59, longitude: 11 })
  expect(trip().routePoints.values[1]).toMatchObject({ description: 'Hamar', latitude: 60 })

  jest.mocked(requests.findPlace).mockRejectedValue(new Error('Not found'))
  await choose('Hytta')
  expect(trip().distance).toBe('0')
  dispatch(actions.setDistance('80'))
  await choose('Hytta')
  expect(trip().distance).toBe('80')
})

test('the return of a round trip goes along with the departure that it was copied from', async () => {
  const { dispatch, trip } = open()
  dispatch(actions.setIsRoundTrip(true))
  dispatch(actions.setDeparture({ id: '', description: 'Moss', latitude: 1, longitude: 1 }))
  expect(routeOf(trip())).toBe('A:Moss T: D:Moss')
})

test('a trip opened above another one leaves that as it was, with the answers that it waits for', async () => {
  const { dispatch, trip } = open()
  dispatch(actions.openWizard('mine'))
  dispatch(actions.setPurpose('Befaring'))
  const answer = answerLater(jest.mocked(requests.getTripData))
  void dispatch(thunks.requestTripData())

  dispatch(actions.loadExistingMileage(stored))
  dispatch(actions.openWizard("Ola's"))
  dispatch(actions.setIsReadOnly(true))
  await answer(0, found(168, 64))
  expect(trip()).toMatchObject({ distance: '1 234,50', isReadOnly: true })

  dispatch(actions.reset())
  dispatch(actions.openWizard('new'))
  expect(trip().distance).toBe('0')
  // Whichever is closed first.
  dispatch(actions.closeWizard("Ola's"))
  dispatch(actions.closeWizard('new'))
  expect(trip()).toMatchObject({ purpose: 'Befaring', distance: '168,00', isReadOnly: false })
  dispatch(actions.closeWizard('mine'))
  expect(trip().purpose).toBeUndefined()
})
