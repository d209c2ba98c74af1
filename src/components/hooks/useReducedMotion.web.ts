import { useSyncExternalStore } from 'react'

const media = matchMedia('(prefers-reduced-motion: reduce)')

function subscribe(listener: () => void) {
  media.addEventListener('change', listener)
  return () => media.removeEventListener('change', listener)
}

/** The toolkit takes back only one of several listeners, and the page would gather them. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => media.matches)
