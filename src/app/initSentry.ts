import { isErrorResponse } from '@/api/failures'
import { config } from '@/config'
import { startCrashReports } from '@/platform/crashReports'
import { device } from '@/platform/device'
import { getScope } from '@/utils/logger'

/** Starts the crash reports. The session is normally not restored yet; `App` names it later. */
export function initSentry() {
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
    scope: getScope(),
    // The user has read of those in an alert.
    isIgnored: isErrorResponse,
  })
}
