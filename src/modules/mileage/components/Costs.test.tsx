import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { createTestStore } from '@/testing/testStore'
import { mileageActions as actions, MILEAGE_INITIAL_STATE } from '../store/mileageSlice'
import type { MileageRates } from '../store/records'
import { Costs } from './Costs'

type Trip = {
  distance: string
  rates?: MileageRates
  /** How many. */
  passengers?: number
  hasTrailer?: boolean
  toll?: string
  isCompanyCar?: boolean
  isTaxFree?: boolean
}

const everything = { distance: '100,00', passengers: 2, hasTrailer: true, toll: '50' }

test.each<[Trip, amounts: string[]]>([
  [everything, ['448,00', '200,00', '100,00', '50,00', '798,00 NOK']],
  [{ ...everything, isTaxFree: true }, ['350,00', '200,00', '100,00', '50,00', '700,00 NOK']],
  [{ ...everything, isCompanyCar: true }, ['448,00', '200,00', '100,00', '748,00 NOK']],
  // 921.7 * 5.3 = 4885.01; 921.7 * 3 * 0.75 = 2073.825; 921.7 * 0.15 = 138.255
  [
    {
      distance: '921,70',
      passengers: 3,
      hasTrailer: true,
      toll: '1 234,50',
      rates: {
        Car: { value: 5.3 },
        PassengerSupplement: { value: 0.75 },
        TrailerSupplement: { value: 0.15 },
      },
    },
    ['4 885,01', '2 073,83', '138,26', '1 234,50', '8 331,59 NOK'],
  ],
  // The total is of what the amounts are before they are rounded.
  [
    { distance: '12,345', passengers: 1, hasTrailer: true },
    ['55,31', '12,35', '12,35', '80,00 NOK'],
  ],
  [{ distance: '40', passengers: 0, rates: { Car: { value: 0 } } }, ['0,00', '0,00 NOK']],
])('%j gives %j', async (trip, amounts) => {
  const store = createTestStore({
    session: { language: 'no' },
    mileage: { ...MILEAGE_INITIAL_STATE, rates: trip.rates ?? {} },
    permissions: { taxFreeMileageRatesEnabled: trip.isTaxFree },
  })
  store.dispatch(actions.setDistance(trip.distance))
  store.dispatch(actions.setIsHavingPassengers(trip.passengers !== undefined))
  for (let id = 0; id < (trip.passengers ?? 0); id++)
    store.dispatch(
      actions.addSelectedPassenger({ id, firstName: 'Ola', lastName: '', pictureId: 0 }),
    )
  store.dispatch(actions.setIsHavingTrailer(trip.hasTrailer ?? false))
  store.dispatch(actions.setIsIncludingTollCost(trip.toll !== undefined))
  store.dispatch(actions.setTollStationsCost(trip.toll ?? '0'))
  store.dispatch(actions.setIsCompanyCar(trip.isCompanyCar ?? false))
  await render(
    <Provider store={store}>
      <Costs />
    </Provider>,
  )
  const shown = screen.getAllByText(/^[\d ]+,\d\d( NOK)?$/).map(({ props }) => props.children)
  expect(shown).toEqual(amounts)
})

test('tells what a trip lacks, once nothing of it is looked for any more', async () => {
  const store = createTestStore({ session: { language: 'en' }, mileage: MILEAGE_INITIAL_STATE })
  await render(
    <Provider store={store}>
      <Costs />
    </Provider>,
  )
  expect(screen.getByText('Missing: Departure from, Destination, Distance')).toBeVisible()
  await act(
    async () => void store.dispatch({ type: 'GET_RATES/pending', meta: { requestId: '1' } }),
  )
  expect(screen.queryByText(/Missing/)).toBeNull()
})
