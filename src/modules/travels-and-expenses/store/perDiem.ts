import { SERVER_FORMAT, yearsFromNow } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { TravelExpenseZone } from './perDiemApi'
import type { PerDiemCompensation, PerDiemRateType, TravelDetails } from './records'

// The service keeps days that are paid alike in one record. The form has each day by itself.

export const BREAKFAST = 'isDeductionForBreakfast'
export const LUNCH = 'isDeductionForLunch'
export const DINNER = 'isDeductionForDinner'

// Where a night is spent, as the service calls it
export const ACCOMMODATION_NONE = 'NONE'
export const ACCOMMODATION_HOTEL = 'HOTEL'
export const ACCOMMODATION_BOARDING_HOUSE_WITHOUT_COOKING = 'BOARDING_HOUSE_WITHOUT_COOKING'
export const ACCOMMODATION_BOARDING_HOUSE_WITH_COOKING = 'BOARDING_HOUSE_WITH_COOKING'

export type Meal = typeof BREAKFAST | typeof LUNCH | typeof DINNER

const MEALS: Meal[] = [BREAKFAST, LUNCH, DINNER]

/**
 * Whether a travel lasts less than a day: as stored, unless its times say otherwise. They are compared as
 * clocks show them, as the night in which summer time begins is an hour short.
 */
export function isShorterThanADay({
  departureDate,
  departureTime,
  returnDate,
  returnTime,
  isDayTrip,
}: TravelDetails) {
  if (!departureDate || !departureTime || !returnDate || !returnTime) return Boolean(isDayTrip)
  const nextDay = dayjs(departureDate).add(1, 'day').format(SERVER_FORMAT)
  return `${returnDate} ${returnTime}` < `${nextDay} ${departureTime}`
}

/** One day. Its `amount` is what it was stored or suggested with. */
export type PerDiemDay = PerDiemCompensation & {
  /** Has to be worked out anew, from the rates that the service suggests. */
  isDiemDirty: boolean
}

export type Suggestions = readonly PerDiemCompensation[] | undefined

const rateOf = ({ rateType }: PerDiemDay, suggestions: Suggestions) =>
  suggestions?.find(suggestion => suggestion.rateType?.id === rateType?.id)?.rate

const isWithoutMeals = (day: PerDiemDay) => MEALS.every(meal => day[meal])

/** Whether it is certain what a day gives. A changed one needs the rate that holds for it now. */
export const isAmountKnown = (day: PerDiemDay, suggestions: Suggestions) =>
  !day.isDiemDirty || isWithoutMeals(day) || rateOf(day, suggestions) !== undefined

// A meal's share of the rate, by which companies deduct that pay the tax-free rates.
const TAX_FREE_SHARES = { [BREAKFAST]: 0.2, [LUNCH]: 0.3, [DINNER]: 0.5 }

const deductionOf = (meal: Meal, rateType?: PerDiemRateType) =>
  ({
    [BREAKFAST]: rateType?.breakfastDeductionRate,
    [LUNCH]: rateType?.lunchDeductionRate,
    [DINNER]: rateType?.dinnerDeductionRate,
  })[meal] ?? 0

/** What a day gives, less the meals that others have paid. */
export function calculateDiemAmount(
  day: PerDiemDay,
  hasTaxFreeRates: boolean,
  suggestions: Suggestions,
): number {
  const { isDiemDirty, amount, rateType } = day
  if (!isDiemDirty && amount) return amount
  if (isWithoutMeals(day)) return 0
  const rate = rateOf(day, suggestions) ?? 0
  // As stored, as long as nobody knows better.
  if (!isDiemDirty && !rate) return 0
  return MEALS.filter(meal => day[meal]).reduce(
    (rest, meal) =>
      rest -
      (hasTaxFreeRates ? Math.round(rate * TAX_FREE_SHARES[meal]) : deductionOf(meal, rateType)),
    rate,
  )
}

/** Each stored day by itself. */
export const breakAggregatedDiems = (stored: readonly PerDiemCompensation[]): PerDiemDay[] =>
  stored.flatMap((diem, id) => {
    const { count = 1, amount = 0 } = diem
    return Array.from({ length: count }, () => ({
      ...diem,
      id,
      count: 1,
      amount: amount / count,
      isDiemDirty: false,
    }))
  })

const mealsOf = (day?: PerDiemDay) => ({
  [BREAKFAST]: day?.[BREAKFAST] ?? false,
  [LUNCH]: day?.[LUNCH] ?? false,
  [DINNER]: day?.[DINNER] ?? false,
})

/** The days that the service suggests. Meals stay with the same day of the travel. */
export const buildSuggestedDiems = (
  suggestions: readonly PerDiemCompensation[],
  previous: readonly PerDiemDay[],
): PerDiemDay[] =>
  suggestions
    .flatMap(({ count = 0, rate = 0, rateType, rateCategory }) =>
      Array.from({ length: count }, (_, id) => ({
        id,
        rate,
        amount: rate,
        rateType,
        rateCategory,
      })),
    )
    .map((day, index) => ({
      ...day,
      count: 1,
      location: '',
      ...mealsOf(previous[index]),
      isDiemDirty: true,
    }))

/** The stored days with the meals of others. */
export const keepStoredDiems = (
  stored: readonly PerDiemCompensation[],
  others: readonly PerDiemDay[],
): PerDiemDay[] =>
  breakAggregatedDiems(stored).map((day, index) => {
    const meals = mealsOf(others[index] ?? day)
    const isDiemDirty = MEALS.some(meal => meals[meal] !== Boolean(day[meal]))
    return { ...day, ...meals, isDiemDirty }
  })

/** What a stored day would give with all its meals. */
export const ownRateOf = ({ rateType, amount = 0, count = 1, ...diem }: PerDiemCompensation) => ({
  rateType,
  rate: MEALS.filter(meal => diem[meal]).reduce(
    (rate, meal) => rate + deductionOf(meal, rateType),
    amount / count,
  ),
})

export const placeOfDiem = (diem: PerDiemCompensation) => ({
  location: diem.location,
  address: diem.address,
  overnightAccommodation: diem.overnightAccommodation,
  travelExpenseZoneId: diem.travelExpenseZoneId,
})

type DiemContext = {
  location?: string
  address?: string
  overnightAccommodation?: string
  zone?: TravelExpenseZone
  isAbroad: boolean
  travelExpenseId: number
}

/** The days as the service stores them: those that give the same by the same rate in one record. */
export function aggregateDiems(
  days: readonly PerDiemDay[],
  hasTaxFreeRates: boolean,
  suggestions: Suggestions,
  { location = '', address, overnightAccommodation, zone, isAbroad, travelExpenseId }: DiemContext,
): PerDiemCompensation[] {
  const groups = new Map<string, { first: PerDiemDay; rate: number; count: number }>()
  for (const day of days) {
    const rate = calculateDiemAmount(day, hasTaxFreeRates, suggestions)
    const key = `${day.rateType?.id} ${rate}`
    const group = groups.get(key)
    if (group) group.count++
    else groups.set(key, { first: day, rate, count: 1 })
  }
  return [...groups.values()].map(({ first: { rateType, rateCategory, ...day }, rate, count }) => ({
    address,
    count,
    [BREAKFAST]: day[BREAKFAST],
    [LUNCH]: day[LUNCH],
    [DINNER]: day[DINNER],
    location,
    overnightAccommodation,
    rate,
    rateCategory: {
      ...rateCategory,
      fromDate: rateType?.rateCategory?.fromDate ?? yearsFromNow(-1),
      toDate: rateType?.rateCategory?.toDate ?? yearsFromNow(1),
    },
    rateType: { ...rateType, zone: rateType?.zone || zone?.countryCode || 'NO' },
    travelExpense: { id: travelExpenseId },
    travelExpenseZoneId: isAbroad ? zone?.id : undefined,
  }))
}
