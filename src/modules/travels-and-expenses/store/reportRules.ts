import type { TextKey } from '@/i18n/texts'
import type { MileageAllowance } from '@/modules/mileage/store/records'
import {
  STATE_OPEN,
  STATE_REJECTED,
  type ProjectOrOrderOption,
  type TravelDetails,
  type TravelExpense,
  type TravelExpenseCost,
} from './records'

/** The category that the service gives to the toll of a trip. */
const TOLL_CATEGORY = 'Bomavgift'

/** Only its approval, or taking it back, changes a report that has been delivered. */
export const isEditable = ({ state }: Pick<TravelExpense, 'state'>) =>
  state === STATE_OPEN || state === STATE_REJECTED

// Kinds of report. One without travel details that holds only trips is of two kinds.

export const isExpense = ({ travelDetails }: TravelExpense) => !travelDetails

export const isMileage = (report: TravelExpense) =>
  Boolean(report.mileageAllowances?.length) &&
  (report.costs ?? []).every(({ costCategory }) => costCategory?.description === TOLL_CATEGORY) &&
  report.perDiemCompensations?.length === 0 &&
  report.accommodationAllowances?.length === 0

export const isTravel = (report: TravelExpense) => !isExpense(report) && !isMileage(report)

// What has to be there before a report can be delivered. Each rule names what is missing.

const missingIn = <Line extends object>(labels: [keyof Line, TextKey][], line: Line) =>
  labels.filter(([name]) => !line[name]).map(([, label]) => label)

export const missingInCost = (cost: TravelExpenseCost) =>
  missingIn(
    [
      ['amountCurrencyIncVat', 'AMOUNT'],
      ['date', 'DATE'],
      ['costCategory', 'COST_CATEGORY'],
      ['paymentType', 'PAYMENT_TYPE'],
    ],
    cost,
  )

export const missingInTravelDetails = (details: TravelDetails) =>
  missingIn(
    [
      ['destination', 'DESTINATION'],
      ['departureFrom', 'DEPARTURE_LOCATION'],
      ['departureDate', 'DEPARTURE_DATE'],
      ['returnDate', 'RETURN_DATE'],
      ['purpose', 'PURPOSE'],
    ],
    details,
  )

export const missingInTrip = (
  trip: Pick<MileageAllowance, 'departureLocation' | 'destination' | 'km'>,
) =>
  missingIn(
    [
      ['departureLocation', 'DEPARTURE_LOCATION'],
      ['destination', 'DESTINATION'],
      ['km', 'MILEAGE_DISTANCE'],
    ],
    trip,
  )

export const isCostCompleted = (cost: TravelExpenseCost) => !missingInCost(cost).length

export const isMileageAllowanceCompleted = (trip: MileageAllowance) =>
  !missingInTrip(trip).length && Boolean(trip.date && trip.amount)

export const isTravelDetailsCompleted = (details?: TravelDetails) =>
  !!details && !missingInTravelDetails(details).length

export function isTravelExpenseDeliverable(report: TravelExpense): boolean {
  const { costs, mileageAllowances, perDiemCompensations, accommodationAllowances } = report
  const lists = [costs, mileageAllowances, perDiemCompensations, accommodationAllowances]
  return (
    !lists.every(lines => lines?.length === 0) &&
    (costs ?? []).every(isCostCompleted) &&
    (mileageAllowances ?? []).every(isMileageAllowanceCompleted) &&
    (isExpense(report) || isTravelDetailsCompleted(report.travelDetails))
  )
}

/** Whether what is charged to a project or an order is charged on to a customer. */
export const getChargeable = (option?: ProjectOrOrderOption) => !!option && !option.isInternal
