/*
 * Does the asynchronous work of the mileage editor: it looks up what a trip needs, brings trips
 * into the editor and saves them on a report. The lookups take their input from the state at the
 * moment of dispatch, except for a place, which is passed in. The loading thunks first put the
 * trip in the slice and then start the search for missing coordinates without waiting for it. The
 * saving thunks meet in `save`, which works on a trip handed to it and gives back the report's id.
 */
import { getEmployeeId, getLanguage } from '@/modules/session/store/sessionSelectors'
import {
  createReport,
  findReport,
  isNew,
  replaceTravelDetails,
} from '@/modules/travels-and-expenses/store/requests'
import { writeInTurn } from '@/modules/travels-and-expenses/store/writeInTurn'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import type { AppDispatch, RootState } from '@/store/rootReducer'
import { RoutePointType } from './enums'
import type { MileageHistoryEntry } from './mileageHistorySlice'
import { historyEntryOf, MileageHistoryThunks } from './mileageHistoryThunks'
import { selectMileageState, selectRoutePoints } from './mileageSelectors'
import {
  mileageActions,
  type MileageState,
  type PlaceOfPoint,
  type TravelOfTrip,
} from './mileageSlice'
import type { MileageAllowance } from './records'
import * as requests from './requests'
import { isPlaced } from './routePoints'
import { saveTrip } from './saveTrip'

type Tools = { getState: () => RootState; dispatch: AppDispatch }

// What the trip's figures are looked up by

const requestCoordinatesForPlace = createAppAsyncThunk(
  'GET_COORDINATES_FOR_PLACE',
  ({ place }: PlaceOfPoint) => requests.findPlace(place),
)

const requestTripData = createAppAsyncThunk('REQUEST_TRIP_DATA', (_, { getState }) => {
  const { routePoints, vehicleType } = selectMileageState(getState())
  return requests.getTripData(routePoints.values, vehicleType)
})

/** Without the roads the map shows straight lines. */
const requestDirections = createAppAsyncThunk('REQUEST_DIRECTIONS', async (_, { getState }) => {
  const points = selectRoutePoints(getState())
  try {
    return await requests.getDirection(points)
  } catch {
    // The failure ends here, so the thunk is fulfilled with the points in route order. A point
    // with a missing or zero coordinate is left out.
    return points.filter(isPlaced)
  }
})

const requestRates = createAppAsyncThunk('GET_RATES', (_, { getState }) => {
  const state = getState()
  // The language matters as much as the date and the employee, since `getRates` finds the rate
  // categories by their names in that language.
  const { date = '' } = selectMileageState(state)
  return requests.getRates(date, getEmployeeId(state) ?? 0, getLanguage(state))
})

const requestEmployeesList = createAppAsyncThunk('REQUEST_EMPLOYEES_LIST', () =>
  requests.getPassengers(),
)

const checkHasTollCostCategory = createAppAsyncThunk(
  'CHECK_HAS_TOLL_COST_CATEGORY',
  async () => (await requests.getTollCategory()) !== undefined,
)

// What a trip begins with

/**
 * Looks for the places of which only the address is known: those of stored trips and of travels, and what
 * couldn't be found without a network.
 */
const locateRoutePoints = createAppAsyncThunk(
  'LOCATE_ROUTE_POINTS',
  async (_, { getState, dispatch }) => {
    for (const point of selectRoutePoints(getState())) {
      const { key, id, description } = point
      // A point without a description gives nothing to search for. The searches run side by side,
      // and each carries its point's key because the id may be empty.
      if (description && !isPlaced(point))
        void dispatch(requestCoordinatesForPlace({ key, place: { id, description } }))
    }
  },
)

const loadExistingMileageNewTnE = createAppAsyncThunk(
  'LOAD_EXISTING_MILEAGE_NEW_TNE',
  async (mileage: MileageAllowance, { dispatch }) => {
    // The trip has to be in the state first, as `locateRoutePoints` reads the route from there.
    dispatch(mileageActions.loadExistingMileage(mileage))
    void dispatch(locateRoutePoints())
  },
)

const loadMileageWithTravelDetails = createAppAsyncThunk(
  'LOAD_MILEAGE_WITH_TRAVEL_DETAILS',
  async (travel: TravelOfTrip, { dispatch }) => {
    dispatch(mileageActions.loadTravelDetails(travel))
    void dispatch(locateRoutePoints())
  },
)

const loadMileageFromHistory = createAppAsyncThunk(
  'LOAD_MILEAGE_FROM_HISTORY',
  async (mileage: MileageHistoryEntry, { dispatch }) => {
    dispatch(mileageActions.loadMileageFromHistory(mileage))
    void dispatch(locateRoutePoints())
  },
)

// Saving. The trip is the one that stood in the editor at the press, whatever comes to stand there.

async function save(trip: MileageState, travelExpenseId: number, { dispatch }: Tools) {
  // The history entry is asked for before the write and isn't waited for, so it doesn't depend on
  // how the write ends.
  void dispatch(MileageHistoryThunks.addMileage(historyEntryOf(trip, false)))
  // `saveTrip` starts when `writeInTurn` calls it, and still gets the trip that was passed in
  // rather than what the editor holds by then.
  await writeInTurn(travelExpenseId, () => saveTrip(trip, travelExpenseId))
  return travelExpenseId
}

const createMileageOnExistingTravel = createAppAsyncThunk(
  'CREATE_MILEAGE_ON_EXISTING_TRAVEL',
  (travelExpenseId: number, tools) =>
    save(selectMileageState(tools.getState()), travelExpenseId, tools),
)

function travelDetailsOf({ routePoints, date, purpose }: MileageState) {
  const { values, isRoundTrip } = routePoints
  // On a round trip the last point is the start again, so the turning point counts as the
  // destination: Oslo, Hamar, Lillehammer, Oslo gives Lillehammer. One way, or without a turning
  // point, it is the last point.
  const turn = values.find(({ type }) => type === RoutePointType.IntermediateDestination)
  return {
    departureFrom: values[0]?.description,
    destination: ((isRoundTrip && turn) || values.at(-1))?.description,
    departureDate: date,
    returnDate: date,
    isCompensationFromRates: true,
    purpose,
  }
}

/** The report that a new trip makes. Should the trip be refused, its next try goes on with the same. */
async function createTravel(trip: MileageState, requestId: string, { getState, dispatch }: Tools) {
  const travelDetails = travelDetailsOf(trip)
  const { createdTravelId } = trip.travelFields
  const report =
    (await findReport(createdTravelId)) ??
    (await createReport(getEmployeeId(getState()) ?? 0, travelDetails))
  if (!report) throw new Error('The service gave no report')
  const { id } = report
  // The id is stored before the details and the lines are written. Should either fail, the next
  // try finds this report by `createdTravelId` instead of making a second one.
  dispatch(mileageActions.setCreatedTravel({ id, requestId }))
  // The trip may have been another one then.
  if (createdTravelId || !isNew(report, travelDetails))
    await replaceTravelDetails(id, travelDetails)
  return id
}

const createMileageOnNewTravel = createAppAsyncThunk(
  'CREATE_MILEAGE_ON_NEW_TRAVEL',
  async (_, tools) => {
    // One snapshot serves both the report's details and its lines. `createTravel` is awaited
    // before `save` is called, so without a report there is neither a history entry nor a line.
    const trip = selectMileageState(tools.getState())
    return save(trip, await createTravel(trip, tools.requestId, tools), tools)
  },
)

type Copy = { trip: MileageState; travelExpenseId: number }

/** Puts a stored trip on its report once more, with lines of its own. */
const copyMileage = createAppAsyncThunk('COPY_MILEAGE', ({ trip, travelExpenseId }: Copy, tools) =>
  save({ ...trip, selectedMileage: undefined }, travelExpenseId, tools),
)

export const mileageThunks = {
  requestCoordinatesForPlace,
  requestTripData,
  requestDirections,
  requestRates,
  requestEmployeesList,
  checkHasTollCostCategory,
  locateRoutePoints,
  loadExistingMileageNewTnE,
  loadMileageWithTravelDetails,
  loadMileageFromHistory,
  createMileageOnExistingTravel,
  createMileageOnNewTravel,
  copyMileage,
}
