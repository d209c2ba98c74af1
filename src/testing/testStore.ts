import { configureStore, type Action, type Middleware } from '@reduxjs/toolkit'
import createSagaMiddleware, { type Saga } from 'redux-saga'
import { setStoreHandle } from '@/store/handle'
import type { RootState } from '@/store/rootReducer'
import { wholeReducer } from './wholeReducer'

type Slices = { [Name in keyof RootState]?: Partial<RootState[Name]> }

/**
 * For tests: a store with the app's real reducers, which plain modules use too. The given slices lie
 * over the initial ones; `actions` holds what was dispatched, in order.
 */
export function createTestStore(slices: Slices = {}, saga?: Saga) {
  const rootReducer = wholeReducer()
  const initial = rootReducer(undefined, { type: 'start' })
  const given: Record<string, object | undefined> = slices
  const preloadedState = Object.fromEntries(
    Object.entries<object>(initial).map(([name, slice]) => [name, { ...slice, ...given[name] }]),
  ) as RootState

  const actions: Action[] = []
  const recorder: Middleware = () => next => action => {
    actions.push(action as Action)
    return next(action)
  }
  const sagaMiddleware = createSagaMiddleware()
  const store = configureStore({
    reducer: rootReducer,
    preloadedState,
    middleware: getDefault =>
      getDefault({ immutableCheck: false, serializableCheck: false }).concat(
        recorder,
        sagaMiddleware,
      ),
  })
  setStoreHandle(store)
  if (saga) sagaMiddleware.run(saga)
  return {
    ...store,
    getState: () => store.getState(),
    subscribe: (listener: () => void) => store.subscribe(listener),
    actions,
  }
}
