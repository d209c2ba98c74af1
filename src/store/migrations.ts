import { Platform } from 'react-native'
import { createMigrate, type MigrationManifest, type PersistedState } from 'redux-persist'
import { readKeyStore, writeKeyStore } from '@/platform/keyStore'
import { logger } from '@/utils/logger'
import { without } from './without'

/** A slice as some earlier version stored it. */
type Stored = Record<string, unknown>
type StoredUsers = Record<string, Stored>
type StoredRecord = Record<string, Stored | undefined>
type Step = (record: StoredRecord) => StoredRecord

/** A slice that can't be changed is logged and starts afresh; the others go on. */
const change =
  (name: string, convert: (slice: Stored) => Stored): Step =>
  record => {
    const slice = record[name]
    if (!slice) return record
    try {
      return { ...record, [name]: convert(slice) }
    } catch (failure) {
      logger.log.error(failure, { slice: name })
      return { ...record, [name]: undefined }
    }
  }

const mapUsers = (users: StoredUsers, convert: (user: Stored) => Stored) =>
  Object.fromEntries(Object.entries(users).map(([id, user]) => [id, convert(user)]))

let credentialsCopied = Promise.resolve()

/** The key store held the bare PIN code then, and the session its tokens in the clear. */
async function copyCredentials({ sessionToken, employeeToken, myAccounts }: Stored) {
  let pincode: string | null
  try {
    pincode = await readKeyStore()
  } catch (failure) {
    logger.log.error(new Error('Failed to load the credentials during migration'), { failure })
    return
  }
  try {
    const session = { sessionToken, employeeToken, myAccounts }
    await writeKeyStore(JSON.stringify({ ...(pincode !== null && { pincode }), session }))
  } catch (failure) {
    logger.log.error(new Error('Failed to store the credentials during migration'), { failure })
  }
}

const isFeedbackFormUnsent = change('myReviewfeedback', () => ({ isFeedbackFormSubmited: false }))

/** Each step turns the record of the version before into its own version's. */
export const migrations: Record<number, Step> = {
  0: record => record,
  1: change('timesheetSettings', users =>
    mapUsers(users as StoredUsers, user => ({ ...user, isUsingTimeGrid: false })),
  ),
  2: record => {
    if (record.session) credentialsCopied = copyCredentials(record.session)
    return record
  },
  3: change('session', session => ({
    ...session,
    isLoggedIn: typeof session.sessionToken === 'string' && session.sessionToken !== '',
  })),
  4: change('searchHistory', ({ users }) => ({
    users: mapUsers(users as StoredUsers, user => ({
      ...user,
      products: { 0: Array.isArray(user.products) ? user.products : [] },
    })),
  })),
  5: change('feedback', ({ lastFeedbackDate }) => ({
    lastFeedbackDate: Platform.OS === 'ios' ? lastFeedbackDate : null,
    isGoogleReviewSeen: false,
    isGoogleReviewVisible: false,
  })),
  6: isFeedbackFormUnsent,
  7: isFeedbackFormUnsent,
  8: change('seenFlags', flags => ({
    ...flags,
    infoFLows: { isMyOverviewSeen: false, isCompanyReviewSeen: false, isYearEndSeen: false },
  })),
  9: change('seenFlags', flags => without(flags, 'infoFLows')),
  10: change('seenFlags', flags => ({ ...flags, infoFlows: { isMyAccessOverviewSeen: false } })),
  11: change('seenFlags', ({ infoFlows, ...flags }) => ({
    ...flags,
    infoFlows: {
      isMyAccessOverviewSeen: {
        count: 0,
        isSeen: Boolean((infoFlows as Stored | undefined)?.isMyAccessOverviewSeen),
      },
    },
  })),
}

const runSteps = createMigrate(migrations as unknown as MigrationManifest)

/** Brings a stored record up to the given version. */
export async function migrate(record: PersistedState, version: number): Promise<PersistedState> {
  const migrated = await runSteps(record, version)
  // Start-up reads the credentials next, and would clear a key store that holds none yet.
  await credentialsCopied
  return migrated
}
