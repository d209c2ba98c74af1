import type { Action } from '@reduxjs/toolkit'
import { call, race, take } from 'typed-redux-saga'

type Creator = { type: string; (...args: never[]): Action }

/**
 * Ends a run, as a failed one, when one of these actions comes: what it reads is not wanted any more.
 *
 *     yield* onEvery(ProjectActions.requestHours, until(ACTIONS.resetTimesheet, requestHours))
 */
export const until = <Argument, Result>(
  ends: Creator | Creator[],
  worker: (argument: Argument) => Generator<unknown, Result>,
) =>
  function* (argument: Argument) {
    const { result, isOver } = yield* race({
      // The worker's effects are its own business.
      result: call(worker as (argument: Argument) => Generator<never, Result>, argument),
      isOver: take([ends].flat().map(({ type }) => type)),
    })
    return isOver ? false : result
  }
