import { watchEarlyFailures } from './earlyFailures'
import { afterFirstScreen } from './firstScreen'
import { withoutSecrets } from './withoutSecrets'

export type ReportLevel = 'error' | 'warning' | 'info'

export type ReportScope = {
  tags?: Record<string, string>
  user?: { id?: string }
}

type ReportDetails = ReportScope & {
  level: ReportLevel
  contexts?: Record<string, Record<string, unknown>>
}

type Breadcrumb = { category: string; message: string; level: ReportLevel }

type CrashReportOptions = {
  /** Where the reports go. Without it they are written to the console. */
  address: string
  environment: 'production' | 'development'
  /** The version name and the build number. */
  release: string
  distribution: string
  /** Shares of the errors and of the traces that are sent, from 0 to 1. */
  errorSampleRate: number
  traceSampleRate: number
  /** Hosts whose requests carry the trace on. */
  traceHosts: string[]
  scope: ReportScope
  /** Failures that are never sent, such as ordinary answers of the service. */
  isIgnored: (failure: unknown) => boolean
}

type Report = { failure: unknown; details?: ReportDetails }

type Reporter = {
  report: (report: Report) => void
  addBreadcrumb: (breadcrumb: Breadcrumb & { timestamp: number }) => void
  setScope: (scope: ReportScope) => void
  registerNavigationContainer: (container: unknown) => void
  flush: () => PromiseLike<unknown>
}

const MOST_KEPT = 100
const BETWEEN_TRIES = 60_000

// What happens before the reporter is there waits here, in order.
const reports: Report[] = []
const breadcrumbs: (Breadcrumb & { timestamp: number })[] = []
let scope: ReportScope = {}
let navigationContainer: unknown
let options: CrashReportOptions | undefined
let reporter: Reporter | undefined
let loading: Promise<void> | undefined

function keepReport(report: Report) {
  if (reporter) reporter.report(report)
  else if (reports.length < MOST_KEPT) reports.push(report)
}

/** Reports a failure that was caught. */
export const report = (failure: unknown, details: ReportDetails) => keepReport({ failure, details })

/** Leaves a trace of what the user did, which goes with the next report. */
export function addBreadcrumb(breadcrumb: Breadcrumb) {
  const timed = { ...breadcrumb, timestamp: Date.now() / 1000 }
  if (reporter) reporter.addBreadcrumb(timed)
  else breadcrumbs.splice(0, breadcrumbs.push(timed) - MOST_KEPT)
}

/** Tags and user of every later report that names none of its own. */
export function setReportScope(next: ReportScope) {
  scope = next
  reporter?.setScope(next)
}

/** The navigation whose route changes are timed. */
export function registerNavigationContainer(container: unknown) {
  navigationContainer = container
  reporter?.registerNavigationContainer(container)
}

const consoleReporter: Reporter = {
  report({ failure, details }) {
    // The platform itself tells of what nobody caught.
    if (!details) return
    const text = failure instanceof Error ? (failure.stack ?? failure.message) : failure
    console.warn(`[${details.level}]`, withoutSecrets(text), withoutSecrets(details.contexts) ?? '')
  },
  addBreadcrumb: () => {},
  setScope: () => {},
  registerNavigationContainer: () => {},
  flush: () => Promise.resolve(),
}

async function startReporter(settings: CrashReportOptions): Promise<Reporter> {
  const library = await import('@sentry/react-native')
  const navigation = library.reactNavigationIntegration()
  library.init({
    dsn: settings.address,
    environment: settings.environment,
    release: settings.release,
    dist: settings.distribution,
    sampleRate: settings.errorSampleRate,
    tracesSampleRate: settings.traceSampleRate,
    tracePropagationTargets: settings.traceHosts,
    enableAutoPerformanceTracing: true,
    integrations: [navigation],
    initialScope: scope,
    sendDefaultPii: false,
    // These come from the phone's own code and would pass by the filters below.
    enableNetworkBreadcrumbs: false,
    beforeSend: (event, hint) =>
      settings.isIgnored(hint.originalException) ? null : withoutSecrets(event),
    beforeSendTransaction: withoutSecrets,
    beforeSendSpan: withoutSecrets,
    beforeBreadcrumb: withoutSecrets,
  })
  return {
    report({ failure, details }) {
      const { level, tags, user, contexts } = details ?? { level: 'error' }
      const hint = {
        captureContext: {
          level,
          ...(tags && { tags }),
          ...(user && { user }),
          ...(contexts && { contexts }),
        },
        ...(!details && { mechanism: { type: 'early', handled: false } }),
      }
      library.captureException(failure, hint)
    },
    addBreadcrumb: library.addBreadcrumb,
    setScope({ tags, user }) {
      if (tags) library.setTags(tags)
      library.setUser(user ?? null)
    },
    registerNavigationContainer: navigation.registerNavigationContainer,
    flush: library.flush,
  }
}

function loadReporter() {
  return (loading ??= (async () => {
    if (!options) return
    const started = options.address ? await startReporter(options) : consoleReporter
    reporter = started
    if (navigationContainer) started.registerNavigationContainer(navigationContainer)
    breadcrumbs.splice(0).forEach(started.addBreadcrumb)
    reports.splice(0).forEach(started.report)
  })())
}

/** Starts the reports. The reporter itself, a large library, is loaded after the first screen. */
export function startCrashReports(settings: CrashReportOptions) {
  options = settings
  scope = settings.scope
  // On a lost network the reporter can't be loaded. What it has to send waits for the next try.
  const load = (): Promise<void> =>
    loadReporter().catch(() => {
      loading = undefined
      setTimeout(load, BETWEEN_TRIES)
    })
  void (settings.address ? afterFirstScreen().then(load) : load())
}

async function sendInHaste() {
  const longest = new Promise<void>(resolve => setTimeout(resolve, 3000))
  await Promise.race([loadReporter().then(() => reporter?.flush()), longest])
}

// From here on nothing is lost, however early it fails. The reporter watches for itself once loaded.
watchEarlyFailures(failure => {
  if (!reporter) keepReport({ failure })
}, sendInHaste)
