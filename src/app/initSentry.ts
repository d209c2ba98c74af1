import { isErrorResponse } from '@/api/failures'
import { config } from '@/config'
import { startCrashReports } from '@/platform/crashReports'
import { device } from '@/platform/device'
import { getState } from '@/store/handle'

/** Starts the crash reports. The session is normally not restored yet; `App` names it later. */
export function initSentry() {
  const { companyId, employeeId } = getState().session
  const isProduction =
    config.SENTRY_DNS !== '' && config.SERVER_URL === config.PRODUCTION_SERVER_URL
  startCrashReports({
    address: config.SENTRY_DNS,
    environment: isProduction ? 'production' : 'development',
    release: device.version,
    distribution: device.build,
    errorSampleRate: isProduction ? 0.3 : 1,
    traceSampleRate: isProduction ? 0.3 : 1,
    traceHosts: config.TRACE_HOSTS.split(',').filter(Boolean),
    scope: {
      tags: { contextId: companyId?.toString() ?? '' },
      user: { id: employeeId?.toString() ?? '' },
    },
    // The user has read of those in an alert.
    isIgnored: isErrorResponse,
  })
}
