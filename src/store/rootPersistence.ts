import type { PersistConfig, PersistedState } from 'redux-persist'
import { storage } from '@/platform/storage'
import { logger } from '@/utils/logger'
import { migrate } from './migrations'
import type { RootState } from './rootReducer'
import { without } from './without'

const SLICES = [
  'settings',
  'seenFlags',
  'notifications',
  'searchHistory',
  'timesheetSettings',
  'camera',
  'home',
  'permissions',
  'feedback',
  'myReviewfeedback',
] as const satisfies (keyof RootState)[]

const log = (failure: unknown, slice?: string) =>
  logger.log.error(failure, { record: 'root', slice })

/** Reads each slice by itself: one that can't be read starts afresh, alone. */
async function readSlices({ key }: { key: string }): Promise<PersistedState> {
  try {
    const text = await storage.getItem(`persist:${key}`)
    if (text === null) return undefined
    const state: Record<string, unknown> = {}
    for (const [name, slice] of Object.entries(JSON.parse(text) as Record<string, string>)) {
      try {
        state[name] = JSON.parse(slice)
      } catch (failure) {
        log(failure, name)
      }
    }
    return state as PersistedState
  } catch (failure) {
    log(failure)
    return undefined
  }
}

/**
 * Puts the stored slices in place of the fresh ones. Records of old versions hold the session too;
 * it moves into the session's own record, without the secrets, which lie in the key store by then.
 */
function restore(
  restored: Partial<RootState> | undefined,
  _: RootState,
  fresh: RootState,
): RootState {
  const state = { ...fresh }
  for (const name of SLICES) {
    if (restored?.[name]) Object.assign(state, { [name]: restored[name] })
  }
  if (restored?.session) {
    const session = without(restored.session, 'sessionToken', 'employeeToken', 'myAccounts')
    Object.assign(state, { session: { ...fresh.session, ...session } })
  }
  return state
}

export const rootPersistence: PersistConfig<RootState> = {
  key: 'root',
  storage,
  version: 11,
  whitelist: [...SLICES],
  // A slow phone waits for its state: giving up would write an empty one over it.
  timeout: 0,
  getStoredState: readSlices,
  migrate,
  stateReconciler: restore,
  writeFailHandler: log,
}
