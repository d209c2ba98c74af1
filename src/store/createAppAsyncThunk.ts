import { createAsyncThunk, type AsyncThunkPayloadCreator } from '@reduxjs/toolkit'
import type { AppDispatch, RootState } from './rootReducer'

type AppThunk = { state: RootState; dispatch: AppDispatch }

type Options<Argument> = {
  /**
   * For reads that may overlap: `true` when a newer run takes the place of every older one, a
   * function when it does so only for the same key, as the record that it asks for.
   */
  newest?: true | ((argument: Argument) => unknown)
}

/**
 * Makes the app's asynchronous operations, typed with its state and dispatch. A result that comes
 * after the employee has signed out or gone to another account belongs to nobody any more: the
 * operation then counts as rejected.
 *
 * With `newest`, a run that a newer one has overtaken ends in silence, as `onLatest` ends a saga's:
 * neither its answer nor its failure reaches the reducers, so that the newest run's loading mark
 * stands, and it dispatches nothing more on its way. Whoever waits for it gets a failure, which the
 * action's `meta.condition` tells from others: a flow that needs the answer itself calls the request.
 * Never give it to what saves, which is done all the same.
 *
 *     const requestTrip = createAppAsyncThunk('REQUEST_TRIP', readTrip, { newest: true })
 *     const requestPlace = createAppAsyncThunk('REQUEST_PLACE', readPlace, {
 *       newest: ({ routePointIndex }) => routePointIndex,
 *     })
 */
export const createAppAsyncThunk = <Result, Argument = void>(
  type: string,
  operation: AsyncThunkPayloadCreator<Result, Argument, AppThunk>,
  { newest }: Options<Argument> = {},
) => {
  const newestRuns = new Map<unknown, string>()
  return createAsyncThunk<Result, Argument, AppThunk>(
    type,
    (async (argument, tools) => {
      const key = typeof newest === 'function' ? newest(argument) : undefined
      newestRuns.set(key, tools.requestId)
      const currentEmployee = () => tools.getState().session.employeeId
      const employee = currentEmployee()

      const stopWhenOvertaken = () => {
        if (!newest || newestRuns.get(key) === tools.requestId) return
        // By this name the toolkit knows a run whose end it tells no reducer.
        throw Object.assign(new Error(`A newer "${type}" has begun`), { name: 'ConditionError' })
      }
      const dispatch = ((action: Parameters<AppDispatch>[0]) => {
        stopWhenOvertaken()
        return tools.dispatch(action)
      }) as AppDispatch

      try {
        const result = await operation(argument, { ...tools, dispatch })
        if (employee !== null && employee !== currentEmployee())
          throw new Error(`The employee of "${type}" is no longer signed in`)
        return result
      } finally {
        // After a failure too.
        stopWhenOvertaken()
      }
    }) as typeof operation,
    {},
  )
}
