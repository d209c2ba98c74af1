import { call, race, take } from 'typed-redux-saga'
import { SESSION_RESETS } from './sessionActions'

/**
 * A worker that belongs to the session in which it begins: once that has ended, nothing the worker
 * was at is finished, so that its results can't land in the next one.
 */
export const inSession = <Argument, Result>(
  worker: (argument: Argument) => Generator<unknown, Result>,
) =>
  function* (argument: Argument) {
    const { result } = yield* race({
      // The typed effects of the worker are its own business.
      result: call(worker as (argument: Argument) => Generator<never, Result>, argument),
      isOver: take(SESSION_RESETS),
    })
    return result
  }
