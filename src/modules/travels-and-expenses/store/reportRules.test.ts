import type { TravelExpense } from './records'
import { getDate, getDescription, getTitle } from './reportCard'
import { filterTravelExpenseByState, filterTravelExpenseByType } from './reportFilters'
import {
  getChargeable,
  isExpense,
  isMileage,
  isTravel,
  isTravelExpenseDeliverable,
} from './reportRules'

const bare: TravelExpense = {
  id: 1,
  number: 17,
  state: 'OPEN',
  costs: [],
  mileageAllowances: [],
  perDiemCompensations: [],
  accommodationAllowances: [],
}
const travelDetails = {
  departureFrom: 'Oslo',
  destination: 'Bergen',
  departureDate: '2024-03-05',
  returnDate: '2024-03-06',
  purpose: 'Kurs',
}
const trip = {
  id: 1,
  departureLocation: 'Oslo',
  destination: 'Bergen',
  km: 460,
  date: '2024-03-05',
  amount: 2300,
}
const toll = { id: 1, costCategory: { id: 7, description: 'Bomavgift' } }
const cost = {
  id: 2,
  amountCurrencyIncVat: 10,
  date: '2024-03-05',
  costCategory: { id: 1, description: 'Taxi' },
  paymentType: { id: 1 },
}

test.each<[string, Partial<TravelExpense>, string]>([
  ['a trip with its toll', { travelDetails, mileageAllowances: [trip], costs: [toll] }, 'mileage'],
  ['a trip alone', { mileageAllowances: [trip] }, 'expense, mileage'],
  ['a trip and a taxi', { mileageAllowances: [trip], costs: [toll, cost] }, 'expense'],
  [
    'a trip and a cost without category',
    { travelDetails, mileageAllowances: [trip], costs: [{ id: 3 }] },
    'travel',
  ],
  [
    'a trip, without a word on per diem',
    { travelDetails, mileageAllowances: [trip], perDiemCompensations: undefined },
    'travel',
  ],
  ['no lines', { travelDetails }, 'travel'],
])('a report with %s', (_, more, kinds) => {
  const report = { ...bare, ...more }
  const tests = { expense: isExpense, travel: isTravel, mileage: isMileage }
  const names = Object.entries(tests).flatMap(([name, is]) => (is(report) ? name : []))
  expect(names.join(', ')).toBe(kinds)
  const flags = [isExpense, isTravel, isMileage].map(is => Number(is(report)))
  expect(filterTravelExpenseByType(flags, report)).toBe(true)
  expect(filterTravelExpenseByType([0, 0, 0], report)).toBe(false)
})

test('an open report passes the states only when all of them are on', () => {
  expect(filterTravelExpenseByState([0, 0, 0, 1, 1, 1], bare)).toBe(true)
  expect(filterTravelExpenseByState([1, 1, 1, 1, 1, 0], bare)).toBe(false)
})

test.each<[string, Partial<TravelExpense>, boolean]>([
  ['nothing', {}, false],
  ['a complete cost', { costs: [cost] }, true],
  ['a cost of 0', { costs: [cost, { ...cost, amountCurrencyIncVat: 0 }] }, false],
  ['a cost without payment type', { costs: [{ ...cost, paymentType: undefined }] }, false],
  ['a trip of no length', { mileageAllowances: [{ ...trip, km: 0 }] }, false],
  ['per diem alone', { perDiemCompensations: [{}] }, true],
  ['all of a travel', { travelDetails, mileageAllowances: [trip] }, true],
  [
    'a travel without purpose',
    { travelDetails: { ...travelDetails, purpose: '' }, costs: [cost] },
    false,
  ],
])('a report with %s', (_, more, isDeliverable) => {
  expect(isTravelExpenseDeliverable({ ...bare, ...more })).toBe(isDeliverable)
})

test('a card names a travel by its destination alone', () => {
  const titleOf = (more: Partial<TravelExpense>) =>
    getTitle({ ...bare, ...more }, 'no category', 'no destination')
  expect(titleOf({ travelDetails })).toBe('Bergen')
  expect(titleOf({ travelDetails: {}, title: 'Kurs' })).toBe('no destination')
  expect(titleOf({ title: 'Kurs', costs: [cost] })).toBe('Kurs')
  expect(titleOf({ title: '', costs: [cost] })).toBe('Taxi')
  expect(titleOf({})).toBe('no category')
  expect(getDescription(bare, getDate({ ...bare, costs: [cost] }))).toBe('Nr. 17 / 5. mars 2024')
  expect(getDescription(bare, getDate({ ...bare, travelDetails: {}, date: '2024-03-05' }))).toBe(
    'Nr. 17',
  )
})

test.each([
  ['a project', { isInternal: false }, true],
  ['an internal project', { isInternal: true }, false],
  ['an order', {}, true],
  ['nothing', undefined, false],
  ['nothing, as the service may say it', null as never, false],
])('whether a customer pays: %s', (_, option, isPaid) => {
  expect(getChargeable(option && { id: 1, displayName: '', ...option })).toBe(isPaid)
})
