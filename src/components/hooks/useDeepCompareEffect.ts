import isEqual from 'fast-deep-equal/es6'
import { type DependencyList, type EffectCallback, useEffect, useState } from 'react'

/** An effect that runs again only when its dependencies have changed in content. */
export function useDeepCompareEffect(effect: EffectCallback, dependencies: DependencyList) {
  const [kept, setKept] = useState(dependencies)
  if (!isEqual(kept, dependencies)) setKept(dependencies)
  // The kept list stays the same list until its content changes.
  // oxlint-disable-next-line react/exhaustive-deps
  useEffect(effect, kept)
}
