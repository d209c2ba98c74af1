import { call, race, take } from 'typed-redux-saga'
import { RESET_TIMESHEET } from './actionTypes'

/**
 * Reads for the timesheet's views only as long as they are open: a project that shows its own hours
 * uses the same state after them.
 */
export const untilReset = <Argument, Result>(
  worker: (argument: Argument) => Generator<unknown, Result>,
) =>
  function* (argument: Argument) {
    const { result, isOver } = yield* race({
      // The worker's effects are its own business.
      result: call(worker as (argument: Argument) => Generator<never, Result>, argument),
      isOver: take(RESET_TIMESHEET),
    })
    return isOver ? false : result
  }
