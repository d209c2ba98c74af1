/*
 * Turns clicks, opened notifications and screen changes into described events and hands them to
 * the tracker, together with entities on the app, the device and possibly the user. Clicks and
 * notifications go through `track`, which needs an employee and consent; screen views need consent
 * alone. State comes from the store handle at the time of the call, so the store must exist by
 * then. Failures while gathering or sending are logged and cost the event, not the caller.
 */
import { trackEvent, trackScreen, type Described } from '../platform/analyticsTracker'
import { device, readCarrier, readDeviceLocale } from '../platform/device'
import { readNetworkState } from '../platform/network'
import { getState } from '../store/handle'
import { logger } from './logger'

const COMPANY_VENDOR = 'com.ledgora'
const APP_VENDOR = `${COMPANY_VENDOR}.mobile`

/**
 * The schema tells the receiver how to read `data`: name "device" and version "1-0-0" give
 * "iglu:vendor/device/jsonschema/1-0-0".
 */
const described = (
  vendor: string,
  name: string,
  version: string,
  data: Record<string, unknown>,
): Described => ({ schema: `iglu:${vendor}/${name}/jsonschema/${version}`, data })

/**
 * Catches its own failure, so that an unreadable network costs one field. Left to the catch in
 * `getSnowPlowData`, it would cost the whole event.
 */
async function readNetworkType() {
  try {
    return (await readNetworkState()).type
  } catch (failure) {
    logger.log.error(failure)
    return undefined
  }
}

/** What every event says of the app and the device and, once known, of who uses them. */
async function getSnowPlowData(): Promise<Described[] | undefined> {
  try {
    // Taken once, before the waits below: all entities describe the same moment, even if the state
    // changes meanwhile.
    const { session, settings, analytics } = getState()
    const entities = [
      described(APP_VENDOR, 'mobileapp', '1-0-0', {
        language: session.language,
        theme: settings.theme,
        version: device.version,
        build: device.build,
      }),
      described(APP_VENDOR, 'device', '1-0-0', {
        language: readDeviceLocale(),
        deviceType: device.type,
        osType: device.platform,
        osVersion: device.osVersion,
        deviceManufacturer: device.brand,
        deviceModel: device.model,
        carrier: await readCarrier(),
        networkType: await readNetworkType(),
      }),
    ]
    const { employee, companyContext } = analytics
    // All three ids must be there, or neither entity is added: an employee is never sent without a
    // company. A null or 0 counts as missing.
    if (employee?.employeeId && session.companyId && companyContext?.companyId) {
      const { employeeId, roleIds, isAccountant, ledgoraEmployeeId, userId } = employee
      entities.push(
        described(COMPANY_VENDOR, 'context_global_employee', '1-0-1', {
          employeeId,
          roleIds,
          isAccountant,
          ledgoraEmployeeId,
          userId,
        }),
        described(COMPANY_VENDOR, 'context_global_company', '1-0-1', {
          companyId: companyContext.companyId,
          customerType: companyContext.customerType,
          registrationDate: companyContext.registrationDate,
          customerId: companyContext.customerId,
          isAccountant: companyContext.isAccountant,
          isPaying: companyContext.isPaying,
          organizationNumber: companyContext.organizationNumber,
          pilotFeatures: companyContext.pilotFeatures,
          startDate: companyContext.startDate,
          package: companyContext.package,
        }),
      )
    }
    return entities
  } catch (failure) {
    logger.log.error(failure)
    // Callers take undefined as a sign to send nothing, rather than an event without its entities.
    return undefined
  }
}

async function track(name: string, data: Record<string, string>) {
  // Stops before any device data is gathered. Only null counts as signed out here.
  if (getState().session.employeeId === null) return
  const entities = await getSnowPlowData()
  // Consent is read afresh, because it may have been withdrawn while carrier and network were
  // being read.
  if (!entities || !getState().analytics.userConsent) return
  // `trackClick` and `trackNotification` drop this promise, so a failed sending has to be caught
  // here or it would become an unhandled rejection.
  await trackEvent(described(APP_VENDOR, name, '1-0-0', data), entities).catch(logger.log.error)
}

/** Reports a chosen tap. Nobody waits for it, and it fails towards nobody. */
export const trackClick = (data: { label: string; action: string }) => {
  void track('mobile_click_event', data)
}

/** Reports that the user opened a notification. */
export const trackNotification = (data: { category: string; type: string; screen: string }) => {
  void track('notifications', data)
}

/** Reports a change of screen, also of somebody who isn't signed in. */
export async function trackScreenView(name: string, previousName?: string): Promise<void> {
  const { userConsent } = getState().analytics
  // Checked first, so that without consent neither carrier nor network is read.
  if (!userConsent) return
  const entities = await getSnowPlowData()
  if (!entities) return
  // The caller's wait ends once the tracker is done, and also when it fails, as the failure is
  // only logged.
  await trackScreen({ name, previousName }, entities).catch(logger.log.error)
}
