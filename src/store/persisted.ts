import type { Reducer } from '@reduxjs/toolkit'
import {
  getStoredState,
  persistReducer,
  type PersistConfig,
  type PersistedState,
} from 'redux-persist'
import { storage } from '@/platform/storage'
import { logger } from '@/utils/logger'

type Config<State> = Pick<PersistConfig<State>, 'whitelist' | 'blacklist' | 'transforms'> & {
  key: string
  /** The device's ordinary storage when none is given. */
  storage?: PersistConfig<State>['storage']
}

/** What is never written isn't read either: a record that was tampered with could open the lock. */
const onlyWritten = <State>(
  record: PersistedState,
  { whitelist, blacklist }: Config<State>,
): PersistedState =>
  record &&
  (Object.fromEntries(
    Object.entries(record).filter(
      ([name]) => name === '_persist' || (whitelist?.includes(name) ?? !blacklist?.includes(name)),
    ),
  ) as PersistedState)

/**
 * Keeps a slice on the device in a record of its own. A record that can't be read is logged, and
 * the slice starts afresh.
 */
export const persisted = <State>(config: Config<State>, reducer: Reducer<State>) =>
  persistReducer(
    {
      storage,
      // A slow phone waits for its state: giving up would write an empty one over it.
      timeout: 0,
      getStoredState: stored =>
        (getStoredState(stored) as Promise<PersistedState>).then(
          record => onlyWritten(record, config),
          (failure: unknown) => {
            logger.log.error(failure, { record: config.key })
            return undefined
          },
        ),
      writeFailHandler: failure => logger.log.error(failure, { record: config.key }),
      ...config,
    },
    reducer,
  )
