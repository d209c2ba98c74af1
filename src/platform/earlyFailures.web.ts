/** Tells of failures that nobody caught. A page outlives them, so nothing has to be done in haste. */
export function watchEarlyFailures(
  keep: (failure: unknown) => void,
  _beforeTheEnd: () => Promise<void>,
) {
  window.addEventListener('error', event => keep(event.error ?? event.message))
  window.addEventListener('unhandledrejection', event => keep(event.reason))
}
