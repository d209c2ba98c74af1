import { useState } from 'react'

/**
 * Whether a section is open. It opens by itself when what it holds changes, after `isLoaded` has first
 * said that its content is known.
 */
export function useUnfolding(count: number, isLoaded = true, isExpandedAtFirst = false) {
  const [isExpanded, setExpanded] = useState(isExpandedAtFirst)
  const [known, setKnown] = useState<number>()
  if (isLoaded && count !== known) {
    setKnown(count)
    if (known !== undefined) setExpanded(true)
  }
  return [isExpanded, () => setExpanded(!isExpanded)] as const
}
