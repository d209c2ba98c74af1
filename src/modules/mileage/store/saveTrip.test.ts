/*
 * Tests saving a mileage trip from the editor's state to the stored report, against a test service
 * that can refuse, delay or lose requests. `openWizard` gives each test a store and ways to fill
 * the editor and read reports back; the helpers below it prepare a new trip for report 9003 or a
 * changed one on 9004. The fault tests repeat a save with the fault at a later request each time,
 * then try again and compare what is stored. `service.requests()` hands over the requests made
 * since its last call, so a call whose result is dropped just starts the count afresh.
 */
import { attachmentThunks } from '@/modules/travels-and-expenses/store/attachmentThunks'
import { discardReport } from '@/modules/travels-and-expenses/store/discardReport'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import {
  deleteTravelExpenseItem,
  putTravelExpense,
} from '@/modules/travels-and-expenses/store/requests'
import { requestTravelExpenseItem } from '@/modules/travels-and-expenses/store/requestTravelExpenseItem'
import { FAULTS, openFeature, service, TODAY } from '@/testing/testService'
import { RoutePointType, VehicleType } from './enums'
import type { MileageHistoryEntry } from './mileageHistorySlice'
import { mileageActions as actions } from './mileageSlice'
import { mileageThunks as thunks } from './mileageThunks'
import type { MileageAllowance } from './records'

/**
 * The type is part of the key because a round trip has the same place at both ends, and keys must
 * be unique within a route. The coordinates aren't 0, so each point counts as placed.
 */
const point = (type: RoutePointType, description: string) => ({
  id: '',
  key: description + type,
  description,
  latitude: 60,
  longitude: 10,
  type,
})

const ROUTE = {
  distance: '100,00',
  vehicleType: VehicleType.CarElectric,
  routePoints: {
    isRoundTrip: true,
    isEditing: false,
    values: [
      point(RoutePointType.Departure, 'Oslo'),
      point(RoutePointType.Stop, 'Hamar'),
      point(RoutePointType.IntermediateDestination, 'Lillehammer'),
      point(RoutePointType.Destination, 'Oslo'),
    ],
  },
}

async function openWizard() {
  const { dispatch, getState, read: ask } = await openFeature([])
  // Reads through the app's own thunk and returns what landed in the state, so whatever the app
  // does on opening a report happens here too. `reports` below asks the service directly.
  const read = async (travelExpenseId: number) => {
    await dispatch(requestTravelExpenseItem({ travelExpenseId }))
    return getState().travelsAndExpenses.selectedTravelExpense
  }
  return {
    dispatch,
    getState,
    read,
    reports: async (): Promise<TravelExpense[]> =>
      (await ask('travelExpense?employeeId=101&state=OPEN')).values,
    /** 100 km there and back with a stop, two passengers, a trailer and a toll: 5 + 2 + 1 a kilometre, and 64. */
    fill: async () => {
      dispatch(actions.loadMileageFromHistory(ROUTE as MileageHistoryEntry))
      dispatch(actions.setIsHavingTrailer(true))
      dispatch(actions.setIsHavingPassengers(true))
      // One passenger has a numeric id and the other a text, as for someone typed in. The empty
      // last name must not leave a space behind in the stored name.
      for (const [id, firstName, lastName] of [
        [102, 'Ola', 'Hansen'],
        ['Gjest', 'Gjest', ''],
      ] as const)
        dispatch(actions.addSelectedPassenger({ id, firstName, lastName, pictureId: 0 }))
      dispatch(actions.setTollStationsCost('64'))
      dispatch(actions.setIsIncludingTollCost(true))
      // The rates have to be in the state before a test saves, as the expected amounts are built
      // on them.
      await dispatch(thunks.requestRates())
      await service.requests()
    },
  }
}

/** What a report holds, whatever the ids of its lines are. */
const contentOf = (report: TravelExpense) =>
  JSON.stringify([report.mileageAllowances, report.costs], (name, value) =>
    ['id', 'url', 'mileageAllowance', 'travelExpense'].includes(name) ? undefined : value,
  )

type Wizard = Awaited<ReturnType<typeof openWizard>>

/** On a report that is open already. */
async function addTrip({ dispatch, fill }: Wizard) {
  // The editor is told the report here, but the save gets the id separately through `saveOn`, so
  // both must name the same one.
  dispatch(actions.loadTravelDetails({ selectedTravelId: 9003 }))
  await fill()
}

/** 100 km with a passenger, a trailer and a toll of 50. */
async function changeTrip({ dispatch, read }: Wizard) {
  // The trip is loaded as it is stored, with the real ids of its lines, so that saving changes
  // these instead of adding new ones.
  const [trip] = (await read(9004)).mileageAllowances ?? []
  if (trip) dispatch(actions.loadExistingMileage(trip))
  // The three edits make one save do different things: the distance changes the trip and its
  // passenger supplement, the trailer's line has to go, and the toll gets another amount.
  dispatch(actions.setDistance('200'))
  dispatch(actions.setIsHavingTrailer(false))
  dispatch(actions.setTollStationsCost('80'))
}

const saveOn = (id: number) => thunks.createMileageOnExistingTravel(id)

test('a new trip comes with its supplements and its toll, linked to them', async () => {
  const wizard = await openWizard()
  await addTrip(wizard)
  // A dispatched thunk resolves even when it is rejected; `unwrap` turns that into an error, so a
  // failed save stops the test here.
  await wizard.dispatch(saveOn(9003)).unwrap()
  const report = await wizard.read(9003)
  const way = { departureLocation: 'Oslo', destination: 'Oslo', date: TODAY, km: 100 }
  // The amount is 500 for the car, 200 for two passengers, 100 for the trailer and 64 for the
  // toll, 864 in all. `costs` is empty because the toll hangs on the trip. Departure and
  // destination are no driving stops, so `sortIndex` 0 is Hamar.
  expect(report).toMatchObject({
    amount: 864,
    costs: [],
    mileageAllowances: [
      {
        ...way,
        amount: 500,
        rateCategory: { id: 11 },
        vehicleType: VehicleType.CarElectric,
        drivingStops: [
          { locationName: 'Hamar', type: 0, sortIndex: 0 },
          { locationName: 'Lillehammer', type: 3, sortIndex: 1 },
        ],
        passengerSupplement: {
          ...way,
          amount: 200,
          passengers: [{ name: 'Ola Hansen' }, { name: 'Gjest' }],
        },
        trailerSupplement: { ...way, amount: 100 },
        tollCost: {
          amountCurrencyIncVat: 64,
          comments: 'Fra: Oslo\nTil: Oslo',
          costCategory: { id: 707 },
          paymentType: { id: 721 },
        },
      },
    ],
  })
})

test('who may read neither cost categories nor payment types claims a toll without them', async () => {
  const wizard = await openWizard()
  await addTrip(wizard)
  // The rules come after the editor is filled, so that only the save meets the refusals.
  for (const list of ['costCategory', 'paymentType'])
    await service.rule({ path: `travelExpense/${list}`, status: 403 })
  await wizard.dispatch(saveOn(9003)).unwrap()
  expect(wizard.getState().error.messageKey).toBeUndefined()
  const [trip] = (await wizard.read(9003)).mileageAllowances ?? []
  expect(trip?.tollCost).toMatchObject({ amountCurrencyIncVat: 64 })
  expect(trip?.tollCost).not.toHaveProperty('costCategory')
})

test('a line that the service names with the id 0 is none', async () => {
  const wizard = await openWizard()
  const report = await wizard.read(9004)
  const [stored] = report.mileageAllowances ?? []
  const none = { id: 0 }
  const trip = { ...stored, tollCost: none, passengerSupplement: none, trailerSupplement: none }
  const body = { value: { ...report, mileageAllowances: [trip] } }
  wizard.dispatch(actions.loadExistingMileage(trip as MileageAllowance))
  expect(wizard.getState().mileage.passengers.isHavingPassengers).toBe(false)
  wizard.dispatch(actions.setIsIncludingTollCost(true))
  wizard.dispatch(actions.setTollStationsCost('80'))
  await service.rule({ method: 'GET', path: 'travelExpense/9004', status: 200, body })
  await service.requests()
  await wizard.dispatch(saveOn(9004)).unwrap()
  // Numbers of five digits or more become "id", while 9004 stays readable. The toll is posted as a
  // new cost, and nothing is deleted.
  expect((await service.requests()).map(request => request.replace(/\d{5,}/, 'id'))).toEqual([
    'GET travelExpense/9004',
    'GET travelExpense/costCategory',
    'GET travelExpense/paymentType',
    'POST travelExpense/cost',
    'PUT travelExpense/mileageAllowance/id',
  ])
})

test('what has not changed stays as it is', async () => {
  const wizard = await openWizard()
  await changeTrip(wizard)
  // Distance and toll go back to their stored values, which leaves the missing trailer as the only
  // change. Hence one PUT for the trip, one DELETE for the supplement and no request for the toll.
  wizard.dispatch(actions.setDistance('100'))
  wizard.dispatch(actions.setTollStationsCost('50'))
  await service.requests()
  await wizard.dispatch(saveOn(9004)).unwrap()
  expect((await service.requests()).map(request => request.replace(/\d{5,}/, 'id'))).toEqual([
    'GET travelExpense/9004',
    'PUT travelExpense/mileageAllowance/id',
    'DELETE travelExpense/mileageAllowance/id',
  ])
})

describe.each(FAULTS)('whichever request meets %j', fault => {
  test('a changed trip is the old one or the new one', async () => {
    // Filled by the first pass, which meets no fault; the later passes are measured against it.
    let wanted = ''
    // Without a fault first, and then one request later each time.
    for (let requests = -1, sent = 0; requests <= sent; requests++) {
      // Each pass needs the same stored trip to start from, as the one before has changed it.
      await service.reset()
      const wizard = await openWizard()
      // `contentOf` drops ids at every depth, so a line that was deleted and made again with the
      // same content counts as unchanged.
      const before = contentOf(await wizard.read(9004))
      await changeTrip(wizard)
      await service.requests()
      // Set only after the trip has been read and changed, so position 0 falls within the save.
      if (requests >= 0) await service.fault('travelExpense*', requests, fault)
      const { meta } = await wizard.dispatch(saveOn(9004))
      // Sets how far the loop goes: with 3 requests the passes are -1, 0, 1, 2 and 3.
      if (requests < 0) sent = (await service.requests()).length
      await service.endRules()

      const report = await wizard.read(9004)
      if (requests < 0) wanted = contentOf(report)
      const hasFailed = meta.requestStatus === 'rejected'
      // A rejected save may have left either state, but nothing in between; a fulfilled one must
      // have left the new trip.
      expect(hasFailed ? [before, wanted] : [wanted]).toContain(contentOf(report))
      // The editor still holds the changed trip, so the same save is simply sent again. It must
      // end with the wanted lines even if the first try got halfway.
      if (hasFailed) await wizard.dispatch(saveOn(9004)).unwrap()
      const end = await wizard.read(9004)
      expect([contentOf(end), end.amount]).toEqual([wanted, 5422])
    }
  })

  test('a new trip makes one report with each line once', async () => {
    for (let requests = 0; requests < 9; requests++) {
      await service.reset()
      const { dispatch, fill, read, reports } = await openWizard()
      const before = await reports()
      const isNew = ({ id }: TravelExpense) => !before.some(other => other.id === id)
      dispatch(actions.reset())
      await fill()
      await service.fault('travelExpense*', requests, fault)
      const { meta } = await dispatch(thunks.createMileageOnNewTravel())
      await service.endRules()
      // The next try may be for another trip.
      if (meta.requestStatus === 'rejected') {
        // Another purpose changes the report's details as well, so a report left by the first try
        // has to be taken up again and rewritten.
        dispatch(actions.setPurpose('Befaring'))
        await dispatch(thunks.createMileageOnNewTravel()).unwrap()
      }
      // As the report is read then, nothing is taken for a leftover.
      for (const { id } of (await reports()).filter(isNew)) await read(id)
      // The list must hold exactly one new report. Its destination is the turning point, not Oslo,
      // where the round trip ends.
      expect((await reports()).filter(isNew)).toMatchObject([
        { amount: 864, travelDetails: { destination: 'Lillehammer' } },
      ])
    }
  })
})

test('a discarded trip takes along only a report that was made for it and holds nothing else', async () => {
  const { dispatch, fill, getState, reports } = await openWizard()
  const saveInVain = async () => {
    // The report is made before this request is sent, so the save fails with a report already
    // standing and its id in the state.
    await service.rule({ method: 'PUT', path: 'travelExpense/mileageAllowance/*', status: 500 })
    await dispatch(thunks.createMileageOnNewTravel())
  }
  const failToSave = async () => {
    dispatch(actions.reset())
    await fill()
    await saveInVain()
    // The id is kept here because a later `failToSave` resets the editor; `discard` still goes for
    // the report of its own trip.
    const id = getState().mileage.travelFields.createdTravelId
    return { id, discard: () => discardReport(id) }
  }
  const before = await reports()
  const trip = await failToSave()
  // The second failure is for a changed trip but goes on with the same report, so there is one
  // more than before and not two.
  dispatch(actions.setPurpose('Kurs'))
  await saveInVain()
  expect(await reports()).toHaveLength(before.length + 1)
  await trip.discard()
  expect(await reports()).toEqual(before)

  const used = await failToSave()
  // From here on each case leaves its report standing, so the expected number grows by one each
  // time. This one is kept for a cost that the trip didn't bring.
  await service.add('cost', { travelExpense: used.id, amountCurrencyIncVat: 5 })
  await used.discard()
  expect(await reports()).toHaveLength(before.length + 1)

  // Its details can also be filled in where the report itself is shown.
  const described = await failToSave()
  await putTravelExpense(described.id!, { travelDetails: { departureTime: '08:00' } })
  await described.discard()
  expect(await reports()).toHaveLength(before.length + 2)

  // A receipt is on its way to it.
  const awaiting = await failToSave()
  // The delay keeps the attaching under way while the report is discarded. It is awaited only
  // after the check, so that it doesn't run on into the next case.
  await service.rule({ method: 'GET', path: `travelExpense/${awaiting.id}`, delay: 500 })
  const attaching = dispatch(attachmentThunks.attachImageFromTravelExpenseModule(awaiting.id!))
  await awaiting.discard()
  expect(await reports()).toHaveLength(before.length + 3)
  await attaching

  // Another form has found it as its own answer got lost.
  const shared = await failToSave()
  await service.rule({ method: 'POST', path: 'travelExpense', drop: true })
  const other = await failToSave()
  // Both trips hold the same report, so it counts once, and discarding the second must not take it
  // from the first.
  expect(other.id).toBe(shared.id)
  await other.discard()
  expect(await reports()).toHaveLength(before.length + 4)

  // The answer gets lost, and a report is found that has long stood there.
  const travelDetails = { destination: 'Lillehammer', departureDate: TODAY }
  // This report has the destination and date of the trip, so it is the one found when the answer
  // to the creation is lost. Not having been made for the trip, it has to stay.
  const { id } = await service.add('report', { state: 'OPEN', date: TODAY, travelDetails })
  await service.rule({ method: 'POST', path: 'travelExpense', drop: true })
  const found = await failToSave()
  expect(found.id).toBe(id)
  await found.discard()
  expect(await reports()).toHaveLength(before.length + 5)
})

test('a trip gets another report when the one that was made for it has been deleted', async () => {
  const { dispatch, fill, getState, reports } = await openWizard()
  dispatch(actions.reset())
  await fill()
  await service.rule({ method: 'PUT', path: 'travelExpense/mileageAllowance/*', status: 500 })
  await dispatch(thunks.createMileageOnNewTravel())
  await deleteTravelExpenseItem(getState().mileage.travelFields.createdTravelId!)
  // Counted after the deletion, so the one that is added is the replacement. `createTravel` looks
  // for the stored id, finds nothing and creates a report.
  const before = await reports()
  await dispatch(thunks.createMileageOnNewTravel()).unwrap()
  expect(await reports()).toHaveLength(before.length + 1)
})

test.each([{ drop: true }, { isUnheard: true }])(
  'a trip that is alike and stood there before is not the one whose answer gets lost: %j',
  async fault => {
    const wizard = await openWizard()
    await addTrip(wizard)
    // Saved without a fault, so that each later trip has an identical one beside it from the
    // start.
    await wizard.dispatch(saveOn(9003)).unwrap()
    for (let trips = 2; trips < 10; trips++) {
      await addTrip(wizard)
      // The first pass, with `trips` at 2, puts the fault at position 0, and the last, with 9, at
      // position 7.
      await service.fault('travelExpense*', trips - 2, fault)
      const { meta } = await wizard.dispatch(saveOn(9003))
      await service.endRules()
      if (meta.requestStatus === 'rejected') await wizard.dispatch(saveOn(9003)).unwrap()
      const { mileageAllowances, amount } = await wizard.read(9003)
      // Taking an older line for the lost one would leave a trip too few, and sending twice one
      // too many. With 3 trips the amount is 2592.
      expect([mileageAllowances?.length, amount]).toEqual([trips, trips * 864])
    }
  },
)

test('a save is of the trip that stood there at the press, and empties only that one', async () => {
  const wizard = await openWizard()
  await addTrip(wizard)
  const saving = wizard.dispatch(saveOn(9003))
  // The save isn't awaited yet: the thunk has read its trip during the dispatch, so emptying the
  // editor now can't change what is written.
  wizard.dispatch(actions.reset())
  wizard.dispatch(actions.setDistance('7'))
  await saving
  // The 7 was entered while the save ran. It would be gone if the finished save emptied whatever
  // stood in the editor.
  expect(wizard.getState().mileage.distance).toBe('7')
  expect((await wizard.read(9003)).amount).toBe(864)
})
