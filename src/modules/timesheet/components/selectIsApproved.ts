import type { RootState } from '@/store/rootReducer'
import { monthKey, weekKey } from '../dateKeys'
import type { DateKey } from '../store/records'
import { getMonths, getWeeks } from '../store/timesheetSelectors'

/** The hours of this day are approved, with its week or up to a day of its month: they stay as they are. */
export const selectIsApproved = (date: DateKey) => (state: RootState) => {
  const month = getMonths(state)[monthKey(date)]
  const isApprovedInMonth = month?.approved && (month.approvedUntilDate ?? '') >= date
  return Boolean(isApprovedInMonth || getWeeks(state)[weekKey(date)]?.approved)
}
