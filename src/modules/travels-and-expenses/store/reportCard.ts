import { PALETTE } from '@ldg/loomwright-shared'
import type { TextKey } from '@/i18n/texts'
import { getDisplayDate } from '@/utils/dates'
import {
  STATE_APPROVED,
  STATE_COMPLETED,
  STATE_DELIVERED,
  STATE_OPEN,
  STATE_REJECTED,
  type TravelExpense,
  type TravelExpenseState,
} from './records'
import { isMileage } from './reportRules'

const COLORS: Partial<Record<TravelExpenseState, string>> = {
  [STATE_OPEN]: PALETTE.BLUE_60,
  [STATE_REJECTED]: PALETTE.RED_100,
  [STATE_APPROVED]: PALETTE.GREEN_100,
  [STATE_DELIVERED]: PALETTE.YELLOW_100,
}

const STATUS_TEXTS: Record<TravelExpenseState, TextKey> = {
  [STATE_OPEN]: 'OPEN',
  [STATE_REJECTED]: 'REJECTED',
  [STATE_APPROVED]: 'STATE_APPROVED_SINGLE',
  [STATE_DELIVERED]: 'STATE_DELIVERED_SINGLE',
  [STATE_COMPLETED]: 'STATE_SINGLE_COMPLETED',
}

/** A report that has been paid has a mark of its own instead. */
export const getColorBasedOnState = (state: TravelExpenseState) => COLORS[state]

export const getStatusText = (state: TravelExpenseState) => STATUS_TEXTS[state]

/** A travel is named by its destination, expenses by their title or their first category. */
export function getTitle(
  report: TravelExpense | undefined,
  fallback: string,
  travelFallback: string,
): string {
  if (report?.travelDetails) return report.travelDetails.destination || travelFallback
  return report?.title || report?.costs?.[0]?.costCategory?.description || fallback
}

export const getDate = ({ travelDetails, date, costs }: TravelExpense) =>
  travelDetails ? travelDetails.departureDate : date || costs?.[0]?.date

export const getDescription = ({ number }: TravelExpense, date?: string) =>
  date ? `Nr. ${number} / ${getDisplayDate(date)}` : `Nr. ${number}`

export function getImagePlaceholder(report: TravelExpense) {
  if (isMileage(report)) return 'mileage_card_placeholder'
  return report.travelDetails ? 'travel_card_placeholder' : 'expense_card_placeholder'
}
