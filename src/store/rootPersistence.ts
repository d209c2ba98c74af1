import type { PersistConfig, PersistedState } from 'redux-persist'
import { UNSTORED } from '@/modules/session/store/sessionReducer'
import { storage } from '@/platform/storage'
import { logger } from '@/utils/logger'
import { migrate } from './migrations'
import type { RootState } from './rootReducer'
import { without } from './without'

/** Only slices that do without any of their fields: those come back whole, as they were stored. */
type StoredSlice = {
  [Name in keyof RootState]: {} extends RootState[Name] ? Name : never
}[keyof RootState]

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
] as const satisfies StoredSlice[]

/** Of the session's record of old; they lie in the key store by now. */
const SECRETS = ['sessionToken', 'employeeToken', 'myAccounts']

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
 * it moves into the session's own record, without the secrets.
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
    const session = without(restored.session, ...SECRETS, ...UNSTORED)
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
