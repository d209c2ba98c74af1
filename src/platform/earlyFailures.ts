type Handler = (failure: unknown, isFatal?: boolean) => void
type ErrorUtils = { getGlobalHandler(): Handler; setGlobalHandler(handler: Handler): void }

/**
 * Tells of failures that nobody caught. A fatal one ends the app, so the platform hears of it only
 * when `beforeTheEnd` has had its time.
 */
export function watchEarlyFailures(
  keep: (failure: unknown) => void,
  beforeTheEnd: () => Promise<void>,
) {
  const { ErrorUtils: errors } = globalThis as unknown as { ErrorUtils?: ErrorUtils }
  if (!errors) return
  const platformHandler = errors.getGlobalHandler()
  errors.setGlobalHandler((failure, isFatal) => {
    keep(failure)
    const goOn = () => platformHandler(failure, isFatal)
    if (isFatal && !__DEV__) void beforeTheEnd().then(goOn, goOn)
    else goOn()
  })
}
