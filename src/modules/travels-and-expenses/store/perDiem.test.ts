import {
  aggregateDiems,
  BREAKFAST,
  breakAggregatedDiems,
  buildSuggestedDiems,
  calculateDiemAmount,
  DINNER,
  isAmountKnown,
  isShorterThanADay,
  LUNCH,
  type Meal,
  type PerDiemDay,
} from './perDiem'

const rateType = {
  id: 2,
  breakfastDeductionRate: 80.5,
  lunchDeductionRate: 120,
  dinnerDeductionRate: 200,
}
const suggested = (rate: number, count = 1, id = 2) => [
  { count, rate, rateType: { ...rateType, id } },
]
const day = (...meals: Meal[]): PerDiemDay => ({
  rateType,
  ...Object.fromEntries(meals.map(meal => [meal, true])),
  isDiemDirty: true,
})
const context = { isAbroad: false, travelExpenseId: 9 }

test.each<[Meal[], number, number]>([
  [[], 415, 415],
  [[BREAKFAST], 332, 334.5],
  [[BREAKFAST, LUNCH], 207, 214.5],
  [[LUNCH, DINNER], 82, 95],
  // Rounded one by one, the shares come to more than the rate.
  [[BREAKFAST, LUNCH, DINNER], 0, 0],
])('a day at 415 without %j', (meals, taxFree, ordinary) => {
  expect(calculateDiemAmount(day(...meals), true, suggested(415))).toBe(taxFree)
  expect(calculateDiemAmount(day(...meals), false, suggested(415))).toBe(ordinary)
})

test('a changed day is worth nothing that is known until its rate has come', () => {
  expect(isAmountKnown(day(BREAKFAST), undefined)).toBe(false)
  expect(isAmountKnown(day(BREAKFAST), [])).toBe(false)
  expect(isAmountKnown(day(BREAKFAST), suggested(415, 1, 7))).toBe(false)
  expect(isAmountKnown(day(BREAKFAST), suggested(415))).toBe(true)
  expect(isAmountKnown(day(BREAKFAST, LUNCH, DINNER), undefined)).toBe(true)
  const [stored] = breakAggregatedDiems([{ count: 1, amount: 0, [BREAKFAST]: true, rateType }])
  expect(isAmountKnown(stored!, undefined)).toBe(true)
  expect(calculateDiemAmount(stored!, false, undefined)).toBe(0)
})

test('days that nobody has touched go back as they came', () => {
  const days = breakAggregatedDiems([
    { count: 3, amount: 1000, rateType },
    { count: 0, amount: 5, rateType },
  ])
  expect(days).toHaveLength(3)
  const saved = aggregateDiems(days, true, undefined, context)
  expect(saved).toMatchObject([{ count: 3, rate: 1000 / 3, rateType: { id: 2, zone: 'NO' } }])
})

test('equal days of one rate are saved together, in the order of the first', () => {
  const days = [day(DINNER), day(), day(BREAKFAST, LUNCH), { ...day(), rateType: { id: 5 } }, day()]
  const rates = (rate: number) => [...suggested(rate), ...suggested(rate, 1, 5)]
  const save = (rate: number) =>
    aggregateDiems(days, true, rates(rate), context).map(diem => [
      diem.rateType?.id,
      diem.rate,
      diem.count,
      diem[DINNER] ?? false,
    ])
  expect(save(415)).toEqual([
    [2, 207, 2, true],
    [2, 415, 2, false],
    [5, 415, 1, false],
  ])
  expect(save(301).map(([, rate]) => rate)).toEqual([150, 301, 151, 301])
})

test('meals stay with their day of the travel when another rate is suggested', () => {
  const days = buildSuggestedDiems(
    [...suggested(415, 3), ...suggested(200, 1, 5)],
    [day(BREAKFAST), day(DINNER)],
  )
  expect(days.map(one => [one.rate, one[BREAKFAST], one[DINNER]])).toEqual([
    [415, true, false],
    [415, false, true],
    [415, false, false],
    [200, false, false],
  ])
})

test.each([
  ['2024-05-01 08:00', '2024-05-02 07:59', true],
  ['2024-05-01 08:00', '2024-05-02 08:00', false],
  // Summer time begins.
  ['2026-03-28 08:00', '2026-03-29 08:00', false],
  ['2026-10-24 08:00', '2026-10-25 07:59', true],
  // Not timed: as stored.
  ['2024-05-01 ', '2024-05-09 ', true],
])('a travel from %s to %s takes less than a day: %p', (departure, back, isShorter) => {
  const [departureDate, departureTime] = departure.split(' ')
  const [returnDate, returnTime] = back.split(' ')
  const travel = { departureDate, departureTime, returnDate, returnTime, isDayTrip: true }
  expect(isShorterThanADay(travel)).toBe(isShorter)
})

test('the zone goes along only abroad', () => {
  const zone = { id: 743, countryCode: 'DE' }
  const save = (isAbroad: boolean) =>
    aggregateDiems([day()], true, suggested(415), { ...context, zone, isAbroad })[0]
  expect(save(true)).toMatchObject({ travelExpenseZoneId: 743, rateType: { zone: 'DE' } })
  expect(save(false)?.travelExpenseZoneId).toBeUndefined()
})
