import { type AsyncThunk, createAction } from '@reduxjs/toolkit'

type Ends = 'pending' | 'fulfilled' | 'rejected'

/**
 * The three actions of the thunk with this type, for a slice that answers it. The thunk itself reaches
 * for the client, which needs the store, which needs the slice.
 */
export const thunkActions = <Result, Argument = void>(type: string) =>
  ({
    pending: createAction(`${type}/pending`),
    fulfilled: createAction(`${type}/fulfilled`),
    rejected: createAction(`${type}/rejected`),
  }) as unknown as Pick<AsyncThunk<Result, Argument, object>, Ends>
