import { put, type SagaGenerator } from 'typed-redux-saga'
import { isGone } from '@/api/failures'
import { daysAfter, weekKey } from '../dateKeys'
import { ACTIONS } from './actions'
import type { DateKey } from './records'
import { readWeekAgain } from './weekSagas'

type Step = () => SagaGenerator<unknown>

/** What takes back the steps that a save has done so far, the last one first. */
export type Undo = Step[]

/**
 * Runs a save that takes several requests: either all of them succeed, or what has been done is taken
 * back. What can't be taken back shows when the day's week is read again.
 */
export function* allOrNothing(date: DateKey, save: (undo: Undo) => SagaGenerator<unknown>) {
  const undo: Undo = []
  try {
    yield* save(undo)
    return true
  } catch (error) {
    for (const step of undo) {
      try {
        yield* step()
      } catch {
        yield* put(ACTIONS.forgetWeek(weekKey(date)))
      }
    }
    // Deleted at the desk, it would be in the way of each further try, also on the Monday of a Sunday night.
    if (isGone(error)) {
      const nextDay = daysAfter(date, 1)
      yield* readWeekAgain(date)
      if (weekKey(nextDay) !== weekKey(date)) yield* readWeekAgain(nextDay)
    }
    yield* put(ACTIONS.updateEntries())
    return false
  }
}
