import { useRef } from 'react'

/** A press handler that ignores presses until the promise that the last one gave has settled. */
export function useActOnce<Arguments extends unknown[]>(
  handler?: (...values: Arguments) => unknown,
) {
  const isBusy = useRef(false)
  return async (...values: Arguments) => {
    if (isBusy.current) return
    isBusy.current = true
    try {
      await handler?.(...values)
    } finally {
      isBusy.current = false
    }
  }
}
