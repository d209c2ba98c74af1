import type { Action } from '@reduxjs/toolkit'
import type { Task } from 'redux-saga'
import { call, cancel, cancelled, delay, fork, take } from 'typed-redux-saga'
import { logger } from '../utils/logger'
import { isCompanyReset } from './companyReset'
import { dispatch } from './handle'

// An answer can come late. What is to become of it then?
//
// - Something newer was asked for: `onLatest` here, `newest` in `createAppAsyncThunk`.
// - Another company is in use: the client ends what has asked (`watchAccount`). `forCompany` ends the sagas
//   that would go on all the same, because they wait for something else than the client.
// - Nobody wants it any more, as when a screen was left or the session has ended: `until`.
// - The user has gone elsewhere: the answer counts, but moves nobody (`notePlace`, `useLeave`).
//
// Whoever has to know how it ended waits for that very run: `runAction`.

/** How overlapping runs of one saga behave. */
type Mode = 'every' | 'latest' | 'leading'

type AnyAction = Action & { runId?: number }

/** Makes an action and carries its type, as those of `createAction` and `defineAction` do. */
type Creator = { type: string; (...args: never[]): Action }

/**
 * A saga that answers the actions of a creator. It returns `false` when its work failed; anything
 * else is a success.
 */
// The typed effects of the worker are its own business.
// oxlint-disable-next-line typescript/no-explicit-any
type Worker<Made extends Creator> = (action: ReturnType<Made>) => Generator<any, unknown, any>

/** What an action is about: only runs about the same are in each other's way. */
type Subject<Made extends Creator> = (action: ReturnType<Made>) => unknown

let lastRunId = 0
const waiting = new Map<number, (succeeded: boolean) => void>()

/**
 * Dispatches an action that one saga answers and tells how that very run ended: true after a success,
 * false after a failure, a cancellation, or when the action was dropped because another run was on.
 */
export function runAction(action: Action): Promise<boolean> {
  return new Promise(resolve => {
    const runId = ++lastRunId
    waiting.set(runId, resolve)
    dispatch({ ...action, runId } as AnyAction)
  })
}

function settle({ runId }: AnyAction, succeeded: boolean) {
  if (runId === undefined) return
  waiting.get(runId)?.(succeeded)
  waiting.delete(runId)
}

/** One guarded run: a failure that escapes is logged and ends this run alone. */
function* run<Made extends Creator>(worker: Worker<Made>, action: ReturnType<Made>, wait: number) {
  let succeeded = false
  try {
    if (wait) yield* delay(wait)
    succeeded = ((yield* call(worker, action)) as unknown) !== false
  } catch (error) {
    logger.log.error(error)
  } finally {
    // A cancelled run has not failed loudly, but whoever waits for it has to go on.
    settle(action, succeeded && !(yield* cancelled()))
  }
}

function* watch<Made extends Creator>(
  mode: Mode,
  creators: Made | Made[],
  worker: Worker<Made>,
  wait: number,
  subjectOf?: Subject<Made>,
) {
  const types = [creators].flat().map(({ type }) => type)
  const runs = new Map<unknown, Task>()
  while (true) {
    const action = (yield* take(types)) as ReturnType<Made>
    const subject = subjectOf?.(action)
    const last = runs.get(subject)
    if (mode === 'leading' && last?.isRunning()) {
      settle(action, false)
      continue
    }
    if (mode === 'latest' && last) yield* cancel(last)
    runs.set(subject, yield* fork(run, worker, action, wait))
  }
}

const bind =
  (mode: Mode, wait = 0) =>
  <Made extends Creator>(
    creators: Made | Made[],
    worker: Worker<Made>,
    subjectOf?: Subject<Made>,
  ) =>
    fork(watch, mode, creators, worker, wait, subjectOf)

// Each takes the creator of an action, or several, and the saga that answers it.

/** Every action starts a run of its own. */
export const onEvery = bind('every')

/** A newer action cancels the run of the one before; with a subject, only that about the same. */
export const onLatest = bind('latest')

/** While a run is on, further actions are dropped. */
export const onLeading = bind('leading')

/** Runs once no further action has come for `wait` milliseconds. */
export const onDebounced = <Made extends Creator>(
  wait: number,
  creators: Made | Made[],
  worker: Worker<Made>,
) => bind('latest', wait)(creators, worker)

/**
 * Watchers of sagas that work on a company's data. Whatever they are at when the user leaves the
 * company ends there: its answers would land in the next company's state, and its later requests
 * would go out with the next company's token.
 */
export const forCompany = (watchers: () => Generator) =>
  function* () {
    while (true) {
      const running = yield* fork(watchers)
      yield* take(isCompanyReset)
      yield* cancel(running)
    }
  }
