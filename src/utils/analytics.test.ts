/*
 * Each test lays slices into a real store, whose handle `analytics` then reads, and looks at what
 * reaches the mocked tracker. Device, network and crash reports are mocked too, so only the
 * building of an event and the decision to send it are real. A store has to be created before the
 * click, as the click reads its state at once.
 */
import { createTestStore } from '@/testing/testStore'
import { trackEvent, trackScreen } from '../platform/analyticsTracker'
import { report } from '../platform/crashReports'
import { readNetworkState } from '../platform/network'
import { trackClick, trackScreenView } from './analytics'

jest.mock('../platform/analyticsTracker', () => ({
  trackEvent: jest.fn(async () => {}),
  trackScreen: jest.fn(async () => {}),
}))
jest.mock('../platform/crashReports')
jest.mock('../platform/network', () => ({
  readNetworkState: jest.fn(async () => ({ type: 'WIFI' })),
}))
jest.mock('../platform/device', () => ({
  device: { platform: 'ios' },
  readCarrier: async () => 'Telco',
  readDeviceLocale: () => 'nb-NO',
}))

/**
 * `trackClick` returns nothing to wait for. The mocked reads settle as microtasks, so a short
 * timer fires after all of them.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 5))
const click = async () => {
  trackClick({ label: 'stopwatch', action: 'start' })
  await settled()
  return jest.mocked(trackEvent).mock.calls
}

const session = { employeeId: 3, companyId: 30 }
const analytics = {
  userConsent: true,
  employee: { employeeId: 3, userId: 9 },
  companyContext: { companyId: 30, customerType: 'DEMO' },
}

// Clearing forgets the calls but keeps the implementations given above, so each test counts from
// zero.
beforeEach(() => jest.clearAllMocks())

test('a click says what, where and who', async () => {
  createTestStore({ session, analytics })
  // The empty default turns a click that was not sent into a failed expectation instead of a
  // destructuring error.
  const [[event, entities] = []] = await click()
  expect(event).toEqual({
    schema: 'iglu:com.ledgora.mobile/mobile_click_event/jsonschema/1-0-0',
    data: { label: 'stopwatch', action: 'start' },
  })
  // Between the first two slashes stands the name: "iglu:vendor/device/jsonschema/1-0-0" gives
  // "device".
  expect(entities?.map(({ schema }) => schema.split('/')[1])).toEqual([
    'mobileapp',
    'device',
    'context_global_employee',
    'context_global_company',
  ])
  expect(entities?.[1]?.data).toMatchObject({ carrier: 'Telco', networkType: 'WIFI' })
})

test('without a company in the session nobody is named', async () => {
  createTestStore({ session: { ...session, companyId: null }, analytics })
  const [[, entities] = []] = await click()
  // App and device remain; employee and company are left out together.
  expect(entities).toHaveLength(2)
})

test('a network that doesn’t tell its kind holds nothing up', async () => {
  jest.mocked(readNetworkState).mockRejectedValueOnce(new Error('no network state'))
  createTestStore({ session, analytics })
  const [[, entities] = []] = await click()
  expect(entities?.[1]?.data.networkType).toBeUndefined()
  expect(report).toHaveBeenCalledTimes(1)
})

// The last column counts screen views: they need consent but no employee, whereas a click needs
// both.
test.each([
  ['without consent', { session, analytics: { userConsent: false } }, 0],
  ['of somebody who isn’t signed in', { analytics: { userConsent: true } }, 1],
])('%s no click is sent', async (_, slices, screens) => {
  createTestStore(slices)
  expect(await click()).toEqual([])
  await trackScreenView('Home')
  expect(trackScreen).toHaveBeenCalledTimes(screens)
})

test('a consent that goes while the event is made counts', async () => {
  const { dispatch } = createTestStore({ session, analytics })
  const sent = click()
  // `click` has already run to its first wait, with the signed-in state in hand. The consent is
  // read after the waits, so this logout still stops the event.
  dispatch({ type: 'LOGOUT' })
  expect(await sent).toEqual([])
})
