/*
 * Checks what `whoAmI` and `rights` put into the store, and that both drop an answer when the user
 * has switched accounts during the read. Each test builds a store, replaces `ledgoraApi.get` with
 * its own replies, runs the loader and looks at the resulting state.
 */
import { createTestStore } from '@/testing/testStore'
import { ledgoraApi } from './client'
import { rights, whoAmI } from './identity'

jest.mock('@/platform/crashReports')

type Ask = (request: { url?: string }) => unknown

/** Answers each read; the last one is answered after the user has gone to another account. */
const answer = (reply: Ask) => {
  // The reply is worked out at the moment of the call, so it can also change the store while the
  // loader is still waiting.
  jest
    .spyOn(ledgoraApi, 'get')
    .mockImplementation(request => Promise.resolve(reply(request)) as never)
}

const session = { employeeId: 3, companyId: 30, language: 'en' as const }
const identity = {
  employeeId: 3,
  companyId: 30,
  employee: { firstName: 'Kari' },
  company: { name: 'Nord' },
}
const other = { employee: { id: 4 }, company: { id: 40 }, sessionToken: 'b', employeeToken: 'b' }

test('the identity is stored, and its analytics asked for', async () => {
  const { getState } = createTestStore({ session, encrypted: { sessionToken: 'a' } })
  const asked: (string | undefined)[] = []
  answer(({ url }) => {
    asked.push(url)
    return { value: identity }
  })
  await whoAmI()
  expect(getState().session).toMatchObject({
    firstName: 'Kari',
    companyName: 'Nord',
    language: 'en',
  })
  // The order counts: the analytics are asked for after the identity has been stored. Whatever is
  // read later is left out of the comparison.
  expect(asked.slice(0, 2)).toEqual(['token/session/>whoAmI', 'snowplow/globalEmployeeContext'])
})

test.each([
  ['identity', whoAmI],
  ['rights', rights],
])('the %s of the account that the user has left is dropped', async (_, load) => {
  const { getState, dispatch } = createTestStore({ session, encrypted: { sessionToken: 'a' } })
  answer(() => {
    // Switches during the first read. From then on the employee is 4, so the later reads of
    // `rights` don't switch again.
    if (getState().session.employeeId === 3) dispatch({ type: 'SWITCH_ACCOUNTS', account: other })
    // One reply serves both loaders: `whoAmI` finds an identity in it, `rights` a right that it
    // would store if it didn't notice the switch.
    return { value: { ...identity, userIsAuthCreateOrder: true } }
  })
  await load()
  expect(getState().session.employeeId).toBe(4)
  expect(getState().session.switchAccountsInProgress).toBe(true)
  expect(getState().permissions.hasInvoicingModuleAccess).toBe(false)
})

test('the rights are stored with the modules counted for the home screen', async () => {
  const { getState } = createTestStore({ session })
  const answers: Record<string, unknown> = {
    'mobileapp/rightsInfo': { value: { userIsAuthCreateOrder: true, hasCameraAccess: true } },
    'employee/entitlement': { values: [{ entitlementId: 1 }] },
    'company/modules': { value: { moduleVacationBalance: true } },
    'internal/pilotFeature/user': { value: { GoogleReview: true } },
  }
  // The read of `employee` has no entry above and gets an empty value.
  answer(({ url = '' }) => answers[url] ?? { value: {} })
  await rights()
  expect(getState().permissions).toMatchObject({
    isAdmin: true,
    hasInvoicingModuleAccess: true,
    // The service's own field of that name counts for nothing.
    hasCameraAccess: false,
    hasModuleVacationBalance: true,
    hasModuleHolydayPlan: false,
    mobileAppBanking: false,
    googleReview: true,
  })
  // The count is kept by employee, here number 3 of the session.
  expect(getState().home.users?.[3]?.supportedModulesCount).toBe(1)
})
