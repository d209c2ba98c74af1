import { createAsyncThunk, type AsyncThunkPayloadCreator } from '@reduxjs/toolkit'
import type { AppDispatch, RootState } from './rootReducer'

type AppThunk = { state: RootState; dispatch: AppDispatch }

/**
 * Makes the app's asynchronous operations, typed with its state and dispatch. A result that comes
 * after the employee has signed out or gone to another account belongs to nobody any more: the
 * operation then counts as rejected.
 */
export const createAppAsyncThunk = <Result, Argument = void>(
  type: string,
  operation: AsyncThunkPayloadCreator<Result, Argument, AppThunk>,
) =>
  createAsyncThunk<Result, Argument, AppThunk>(type, (async (argument, tools) => {
    const currentEmployee = () => tools.getState().session.employeeId
    const employee = currentEmployee()
    const result = await operation(argument, tools)
    if (employee !== null && employee !== currentEmployee())
      throw new Error(`The employee of "${type}" is no longer signed in`)
    return result
  }) as typeof operation)
