import { type EffectCallback, useEffect } from 'react'

/** Runs the effect after the first drawing only, and its clean-up on unmounting. */
export function useEffectOnce(effect: EffectCallback) {
  // The first drawing's effect is the one that counts, whatever it reads.
  // oxlint-disable-next-line react/exhaustive-deps
  useEffect(effect, [])
}
