import { useRef } from 'react'

/**
 * What is pressed on a sheet may open another one, which has to wait until this one has gone:
 *
 *     const [later, handleHidden] = useOnceGone()
 *     …
 *     later(openTheNextOne)
 *     close()
 *
 * Called with nothing, `later` takes that back. A sheet that is only hidden, by the lock or by a screen
 * above it, hasn't gone.
 */
export function useOnceGone(): [later: (act?: () => unknown) => void, handleHidden: () => void] {
  const next = useRef<() => unknown>(undefined)
  return [
    act => {
      next.current = act
    },
    () => {
      const act = next.current
      next.current = undefined
      act?.()
    },
  ]
}
