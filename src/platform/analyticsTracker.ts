import { config } from '@/config'
import { device } from './device'
import { afterFirstScreen } from './firstScreen'

/** A record with the address of the schema that it follows. */
export type Described = { schema: string; data: Record<string, unknown> }

type ScreenView = { name: string; previousName?: string }

/**
 * So many events wait for the collector, which some networks block for good. They lie in one record, beside
 * all that the app keeps: Android reads no record beyond 2 MB, and stores 6 MB in all.
 */
const MOST_WAITING = 100

async function createTracker() {
  await afterFirstScreen()
  const { newTracker } = await import('@snowplow/react-native-tracker')
  return newTracker({
    namespace: 'mobile-app-tracker',
    endpoint: config.SNOWPLOW_URL,
    appId: 'ledgora',
    devicePlatform: 'mob',
    encodeBase64: false,
    appVersion: device.version,
    appBuild: device.build,
    installAutotracking: true,
    lifecycleAutotracking: false,
    screenEngagementAutotracking: false,
    screenContext: true,
    sessionContext: true,
    platformContext: true,
    deepLinkContext: true,
    maxEventStoreSize: MOST_WAITING,
  })
}

let created: ReturnType<typeof createTracker> | undefined

/**
 * The tracker reports the installation by itself as soon as it exists, so it is made for the first
 * event that the user has consented to, not before.
 */
function tracker() {
  created ??= createTracker().catch(failure => {
    created = undefined
    throw failure
  })
  return created
}

/** Hands an event to the tracker, which sends it when it can. Only with the user's consent. */
export async function trackEvent(event: Described, entities: Described[]): Promise<void> {
  if (config.SNOWPLOW_URL) (await tracker()).trackSelfDescribingEvent(event, entities)
}

export async function trackScreen(view: ScreenView, entities: Described[]): Promise<void> {
  if (config.SNOWPLOW_URL) (await tracker()).trackScreenViewEvent(view, entities)
}
