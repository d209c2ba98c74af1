import { AxiosError } from 'axios'
import { ledgoraApi } from '@/api/client'
import type { ApiRequest } from '@/api/types'
import { createTestStore } from '@/testing/testStore'
import { NOK, type TravelExpense, type TravelExpenseCost } from './records'
import { INITIAL_STATE, travelsAndExpensesActions } from './travelsAndExpensesSlice'
import { travelsAndExpensesThunks as thunks } from './travelsAndExpensesThunks'

jest.mock('@/api/client', () => ({
  ledgoraApi: { get: jest.fn(), put: jest.fn(), post: jest.fn(), delete: jest.fn() },
}))
const api = jest.mocked(ledgoraApi)

const EUR = { id: 5, code: 'EUR', factor: 1 }
const report = (id: number, more: Partial<TravelExpense> = {}): TravelExpense => ({
  ...INITIAL_STATE.selectedTravelExpense,
  id,
  ...more,
})
const noAnswer = () => new AxiosError('Network Error', 'ERR_NETWORK', undefined, {})

/** A store with this report open. */
function open(selectedTravelExpense: TravelExpense = report(1)) {
  const store = createTestStore({
    session: { employeeId: 101 },
    permissions: { vatOnForCompany: true },
    travelsAndExpenses: { selectedTravelExpense },
  })
  return { ...store, held: () => store.getState().travelsAndExpenses }
}

beforeEach(() => {
  for (const send of Object.values(api)) send.mockReset().mockResolvedValue({})
})

/** Answers that are given when the test says so, in any order. */
function answerLater() {
  const answers: ((value: unknown) => void)[] = []
  api.get.mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  return (index: number, value?: TravelExpense) => answers[index]?.({ value })
}

test('supplements and tolls stand only with their trip', async () => {
  const { dispatch, held } = open()
  const trip = {
    id: 1,
    passengerSupplement: { id: 2 },
    trailerSupplement: { id: 3 },
    tollCost: { id: 4 },
  }
  // Costs and trips number apart: a cost may bear a supplement's id.
  const value = report(1, {
    mileageAllowances: [trip, { id: 2 }, { id: 3 }, { id: 4 }, { id: 0 }],
    costs: [{ id: 4 }, { id: 2 }, { id: 0 }],
  })
  api.get.mockResolvedValue({ value })
  await dispatch(thunks.requestTravelExpenseItem({ travelExpenseId: 1 }))
  expect(held().selectedTravelExpense.mileageAllowances).toEqual([trip, { id: 4 }])
  expect(held().selectedTravelExpense.costs).toEqual([{ id: 2 }])
})

test('only the newest read counts, and none once another report was opened', async () => {
  const { dispatch, held } = open()
  const answer = answerLater()
  const first = dispatch(thunks.requestTravelExpenseItem({ travelExpenseId: 1 }))
  const second = dispatch(thunks.requestTravelExpenseItem({ travelExpenseId: 2 }))
  answer(0, report(1))
  await first
  expect(held()).toMatchObject({
    selectedTravelExpense: { id: 0 },
    isLoadingSelectedTravelExpense: true,
  })
  answer(1, report(2))
  await second
  expect(held().selectedTravelExpense.id).toBe(2)

  const third = dispatch(thunks.requestTravelExpenseItem({ travelExpenseId: 1 }))
  dispatch(travelsAndExpensesActions.setSelectedTravelExpense(report(3)))
  answer(2, report(1))
  await third
  expect(held()).toMatchObject({
    selectedTravelExpense: { id: 3 },
    isLoadingSelectedTravelExpense: false,
  })
})

test('a change that ends late changes only the report that it was for', async () => {
  const { dispatch, held } = open(report(1, { costs: [{ id: 7 }] }))
  const answers: (() => void)[] = []
  api.put.mockImplementation(() => new Promise(resolve => answers.push(() => resolve({}))))
  const change = { travelExpenseId: 1, isChargeable: true, title: 'Taxi' }
  const running = [
    dispatch(thunks.updateExpenseItem(change)),
    dispatch(thunks.undeliver({ travelExpenseId: 1 })),
  ]
  const other = report(2, { state: 'DELIVERED', costs: [{ id: 8 }] })
  dispatch(travelsAndExpensesActions.setSelectedTravelExpense(other))
  answers.forEach(answer => answer())
  await Promise.all(running)
  expect(held().selectedTravelExpense).toEqual(other)
})

test.each([
  ['keep their marks', true, [true, false]],
  ['follow a new mark of the report', false, [false, false]],
])('costs %s', async (_, isChargeable, marks) => {
  const { dispatch, held } = open(
    report(1, {
      isChargeable: true,
      costs: [{ id: 1, isChargeable: true }],
      mileageAllowances: [{ id: 5, tollCost: { id: 2, isChargeable: false } }],
    }),
  )
  await dispatch(
    thunks.updateTravelDetails({ travelExpenseId: 1, travelDetails: {}, isChargeable }),
  )
  const [{ data }] = api.put.mock.calls[0] as [{ data: { costs: TravelExpenseCost[] } }]
  expect(data.costs.map(cost => cost.isChargeable)).toEqual(marks)

  await dispatch(thunks.updateExpenseItem({ travelExpenseId: 1, isChargeable, title: '' }))
  expect(api.put.mock.calls[1]?.[0].data).not.toHaveProperty('title')
  expect(held().selectedTravelExpense.costs).toEqual([{ id: 1, isChargeable: marks[0] }])
})

const taxi = { id: 701, description: 'Taxi' }
test.each<[string, Partial<TravelExpenseCost>, object | undefined]>([
  ['of a new category', { costCategory: { ...taxi, vatType: { id: 1 } } }, { id: 1 }],
  ['as it is stored', { costCategory: taxi, vatType: { id: 13 } }, { id: 13 }],
  ['of a foreign cost', { currency: EUR, costCategory: taxi, vatType: { id: 13 } }, { id: 0 }],
  ['of a category without one', { costCategory: taxi }, undefined],
  ['without a category', { vatType: { id: 13 } }, undefined],
])('the VAT type %s', async (_, cost, vatType) => {
  const { dispatch } = open()
  await dispatch(thunks.updateCost({ id: 1, currency: NOK, ...cost }))
  const [{ data }] = api.put.mock.calls[0] as [{ data: object }]
  expect(data).toMatchObject({ paymentType: { id: 0 }, rate: null })
  expect({ vatType: undefined, ...data }).toMatchObject({ vatType })
})

test('a travel whose creation was answered unheard is created once', async () => {
  const { dispatch } = open()
  api.post.mockRejectedValue(noAnswer())
  const travelDetails = { destination: '' }
  const values = [
    report(4, { travelDetails, title: 'Bergen' }),
    report(5, { travelDetails: undefined }),
    report(6, { travelDetails }),
  ]
  api.get.mockImplementation(async ({ params }: ApiRequest) => ({
    values: params?.state === 'OPEN' ? values : [],
  }))
  expect(await dispatch(thunks.createTravel()).unwrap()).toMatchObject({ id: 6 })
})

test.each([
  ['deliver', () => thunks.deliver(1), 'DELIVERED'],
  ['take back', () => thunks.undeliver({ travelExpenseId: 1 }), 'OPEN'],
] as const)('to %s a report a second time is left out', async (_, thunk, state) => {
  const { dispatch } = open()
  api.put.mockRejectedValue(noAnswer())
  api.get.mockRejectedValueOnce(noAnswer())
  await expect(
    dispatch(thunk() as ReturnType<typeof thunks.deliver>).unwrap(),
  ).rejects.toBeDefined()
  api.get.mockResolvedValue({ value: report(1, { state }) })
  await dispatch(thunk() as ReturnType<typeof thunks.deliver>).unwrap()
  expect(api.put).toHaveBeenCalledTimes(1)
})

test('a line that was deleted unheard is not asked for again', async () => {
  const { dispatch } = open(report(1, { costs: [{ id: 7 }] }))
  api.delete.mockRejectedValue(noAnswer())
  api.get.mockRejectedValueOnce(noAnswer())
  await expect(dispatch(thunks.deleteCostRow({ costId: 7 })).unwrap()).rejects.toBeDefined()
  api.get.mockResolvedValue({ value: report(1, { costs: [] }) })
  await dispatch(thunks.deleteCostRow({ costId: 7 })).unwrap()
  expect(api.delete).toHaveBeenCalledTimes(1)
})
