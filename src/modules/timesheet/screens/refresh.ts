import { dispatch } from '@/store/handle'
import { readAround } from '../components/readWeeks'
import { ACTIONS } from '../store/actions'
import type { WeekKey } from '../store/records'

/** Reads everything that was read before once more, and the week in view if it is missing. */
export function refresh(week: WeekKey) {
  dispatch(ACTIONS.refreshTimesheet())
  void readAround(week)
}
