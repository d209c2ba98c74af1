import { until } from '@/store/until'
import { ACTIONS } from './actions'

/**
 * Reads for the timesheet's views only as long as they are open: a project that shows its own hours
 * uses the same state after them.
 */
export const untilReset = <Argument, Result>(
  worker: (argument: Argument) => Generator<unknown, Result>,
) => until(ACTIONS.resetTimesheet, worker)
