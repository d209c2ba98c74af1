/*
 * Answers three read requests about the employee asking and the company, two of them wrapped in
 * "data" and the consent as a bare value.
 */
import { get } from '../kernel/routes.ts'

// What the analytics of the app tells about who uses it.

get('snowplow/globalEmployeeContext', ({ me }) => ({
  data: {
    employeeId: me.id,
    roleIds: me.entitlements,
    isAccountant: false,
    ledgoraEmployeeId: me.id,
    userId: me.id,
  },
}))

// Only the ids, the type, the organization number and the pilot features vary; the rest is fixed.
get('snowplow/globalCompanyContext', ({ me, company }) => ({
  data: {
    companyId: company.id,
    customerType: company.type,
    registrationDate: '2019-03-01',
    customerId: company.id,
    isAccountant: false,
    isPaying: true,
    organizationNumber: company.organizationNumber,
    pilotFeatures: me.pilotFeatures,
    startDate: '2019-04-01',
    package: 'Pro',
  },
}))

get('snowplow/userSnowplowConsent', ({ me }) => me.hasAnalyticsConsent)
