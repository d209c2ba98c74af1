import { convertStringToNumber, formatNumber, roundAmount } from '@/utils/numbers'
import {
  NOK,
  type CostCategory,
  type Currency,
  type PaymentType,
  type TravelExpense,
  type TravelExpenseCost,
} from '../store/records'

/** A cost as its form holds it. */
export type CostForm = Pick<
  TravelExpenseCost,
  'date' | 'currency' | 'costCategory' | 'paymentType' | 'comments'
> & {
  /** As typed. */
  amount: string
  rate: number
  isChargeable: boolean
}

export const formOf = (cost: TravelExpenseCost): CostForm => ({
  amount: formatNumber(cost.amountCurrencyIncVat),
  currency: cost.currency ?? NOK,
  rate: cost.rate ?? 1,
  date: cost.date,
  costCategory: cost.costCategory,
  paymentType: cost.paymentType,
  isChargeable: Boolean(cost.isChargeable),
  comments: cost.comments ?? '',
})

/** Rewritten as a number is no change. */
export const isDifferent = ({ amount, ...form }: CostForm, { amount: stored, ...rest }: CostForm) =>
  convertStringToNumber(amount) !== convertStringToNumber(stored) ||
  (Object.keys(rest) as (keyof typeof rest)[]).some(name => form[name] !== rest[name])

export const isForeign = (currency?: Currency) => !!currency && currency.code !== NOK.code

/** A rate that is none, or the one that only kroner have. */
export const isRateDoubtful = ({ rate, currency }: CostForm) =>
  rate === 0 || (rate === 1 && isForeign(currency))

export const inKroner = ({ amount, rate, currency }: CostForm) =>
  roundAmount((convertStringToNumber(amount) * rate) / (currency?.factor || 1))

/**
 * The cost with the form laid over it. It keeps the VAT type it was stored with until its category or
 * its currency changes: only then does the category decide anew.
 */
export function costOf(
  cost: TravelExpenseCost,
  { amount, ...form }: CostForm,
  categories: readonly CostCategory[],
): TravelExpenseCost {
  const isKept = form.costCategory === cost.costCategory && form.currency === cost.currency
  const listed = categories.find(({ id }) => id === form.costCategory?.id)
  return {
    ...cost,
    ...form,
    amountCurrencyIncVat: convertStringToNumber(amount),
    costCategory: isKept ? form.costCategory : (listed ?? form.costCategory),
    vatType: form.costCategory === cost.costCategory ? cost.vatType : undefined,
  }
}

/** A travel and mere expenses are offered different categories and payment types. */
export const choicesFor = (
  { travelDetails }: TravelExpense,
  categories: readonly CostCategory[],
  paymentTypes: readonly PaymentType[],
) => {
  const shownOn = travelDetails ? 'showOnTravelExpenses' : 'showOnEmployeeExpenses'
  return {
    categories: categories.filter(category => category[shownOn] && !category.isInactive),
    paymentTypes: paymentTypes.filter(type => type[shownOn] === true),
  }
}
