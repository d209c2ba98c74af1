import type { MileageAllowance } from '@/modules/mileage/store/records'

export const STATE_OPEN = 'OPEN'
/** Sent back by the approver; as open as an open one. */
export const STATE_REJECTED = 'REJECTED'
export const STATE_DELIVERED = 'DELIVERED'
export const STATE_APPROVED = 'APPROVED'
/** Paid out with the salary. */
export const STATE_COMPLETED = 'SALARY_PAID'

export type TravelExpenseState =
  | typeof STATE_OPEN
  | typeof STATE_REJECTED
  | typeof STATE_DELIVERED
  | typeof STATE_APPROVED
  | typeof STATE_COMPLETED

/** The two tabs of the list: what can still be changed, and what has been delivered. */
export const TravelExpenseType = { OPEN: 'OPEN', DELIVERED: 'DELIVERED' } as const
export type TravelExpenseType = (typeof TravelExpenseType)[keyof typeof TravelExpenseType]

/** What a report is charged to. The service takes an order in a project's place. */
export type ProjectOrOrderOption = {
  id: number
  displayName: string
  /** Every project has it, no order does. */
  isInternal?: boolean
}

export type TravelDetails = {
  departureFrom?: string
  destination?: string
  purpose?: string
  departureDate?: string
  /** "HH:mm", or empty. */
  departureTime?: string
  returnDate?: string
  returnTime?: string
  isForeignTravel?: boolean
  /** Less than 24 hours. */
  isDayTrip?: boolean
  isCompensationFromRates?: boolean
}

export type Currency = {
  id: number
  code: string
  /** How many units a rate is told for. */
  factor?: number
}

export const NOK: Currency = { id: 1, code: 'NOK', factor: 1 }

export type VatType = { id: number; name?: string; number?: string; percentage?: number }

/** A receipt, or the toll of a trip. In kroner it is `amountCurrencyIncVat` × `rate` ÷ `factor`. */
export type TravelExpenseCost = {
  id: number
  date?: string
  amountCurrencyIncVat?: number
  currency?: Currency
  rate?: number | null
  vatType?: VatType
  costCategory?: { id: number; description?: string; vatType?: { id: number } }
  paymentType?: { id: number; description?: string }
  isChargeable?: boolean
  comments?: string
}

type RateCategory = { id?: number; name?: string; fromDate?: string; toDate?: string }

export type PerDiemRateType = {
  id?: number
  /** A country code. */
  zone?: string
  /** What a meal takes off a day. */
  breakfastDeductionRate?: number
  lunchDeductionRate?: number
  dinnerDeductionRate?: number
  rateCategory?: RateCategory
}

/** Days of a travel that are paid alike. */
export type PerDiemCompensation = {
  id?: number
  /** In days. */
  count?: number
  /** Of all the days. */
  amount?: number
  /** Of one day, less its meals. */
  rate?: number
  location?: string
  address?: string
  overnightAccommodation?: string
  isDeductionForBreakfast?: boolean
  isDeductionForLunch?: boolean
  isDeductionForDinner?: boolean
  rateType?: PerDiemRateType
  rateCategory?: RateCategory
  travelExpense?: { id: number }
  travelExpenseZoneId?: number
}

export type AccommodationAllowance = {
  id: number
  /** In nights. */
  count?: number
  rate?: number
  amount?: number
  rateCategory?: { name?: string }
  zone?: string
  location?: string
  address?: string
}

type PersonName = { firstName: string; lastName: string }

/**
 * What an employee claims back: a travel, or without travel details mere expenses. The list brings only
 * a part of it.
 */
export type TravelExpense = {
  id: number
  number: number
  title?: string
  /** In kroner, like every amount without a currency. */
  amount?: number
  /** What the employee is paid of it. */
  paymentAmount?: number
  date?: string
  state: TravelExpenseState
  isChargeable?: boolean
  isIncludeAttachedReceiptsWhenReinvoicing?: boolean
  project?: ProjectOrOrderOption
  travelDetails?: TravelDetails
  costs?: TravelExpenseCost[]
  mileageAllowances?: MileageAllowance[]
  perDiemCompensations?: PerDiemCompensation[]
  accommodationAllowances?: AccommodationAllowance[]
  rejectedComment?: string
  rejectedBy?: PersonName
  employee?: PersonName & { id?: number; pictureId?: number }
}

/** What `factor` units of a currency cost in another one. */
export type CurrencyRate = {
  targetCurrencyId: number
  code: string
  factor: number
  date: string
  rate?: number
  sourceCurrency: { id: number; code: string }
}

type ShownOn = { showOnTravelExpenses?: boolean; showOnEmployeeExpenses?: boolean }

export type CostCategory = ShownOn & {
  id: number
  description: string
  vatType?: { id: number }
  isInactive?: boolean
}

export type PaymentType = ShownOn & { id: number; description: string }
