import type { Action } from '@reduxjs/toolkit'
import { call, race, take } from 'typed-redux-saga'

type Creator = { type: string; (...args: never[]): Action }

/**
 * Ends a run, as a failed one, when one of these actions comes: what it reads is not wanted any more.
 *
 *     yield* onEvery(ProjectActions.requestHours, until(ACTIONS.resetTimesheet, requestHours))
 */
export const until = <Args extends unknown[], Result>(
  ends: Creator | Creator[],
  worker: (...args: Args) => Generator<unknown, Result>,
) =>
  function* (...args: Args) {
    const { result, isOver } = yield* race({
      // The worker's effects are its own business.
      result: call(worker as (...args: Args) => Generator<never, Result>, ...args),
      isOver: take([ends].flat().map(({ type }) => type)),
    })
    return isOver ? false : result
  }
