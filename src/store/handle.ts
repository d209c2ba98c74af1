import type { UnknownAction } from '@reduxjs/toolkit'
import type { AppDispatch, RootState } from './rootReducer'

type Handle = { getState: () => RootState; dispatch: AppDispatch }

let handle: Handle | undefined

/**
 * The store for plain modules (API client, logger, analytics). This file imports nothing at run
 * time, which keeps the cycle store → reducers → sagas → client → store open.
 */
export const setStoreHandle = (store: Handle) => {
  handle = store
}

function current(): Handle {
  if (!handle) throw new Error('The store has not been created yet')
  return handle
}

export const getState = () => current().getState()
export const dispatch = ((action: UnknownAction) => current().dispatch(action)) as AppDispatch
