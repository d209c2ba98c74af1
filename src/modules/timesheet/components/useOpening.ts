import { useState } from 'react'

/**
 * Gives each opening of a sheet a number, from the moment it is shown until it has slid away: as the
 * key of its form it makes every opening begin afresh. 0 while there is nothing to draw.
 */
export function useOpening(isVisible: boolean) {
  const [openings, setOpenings] = useState(isVisible ? 1 : 0)
  const [wasVisible, setWasVisible] = useState(isVisible)
  const [isThere, setThere] = useState(isVisible)
  if (wasVisible !== isVisible) {
    setWasVisible(isVisible)
    if (isVisible) {
      setOpenings(openings + 1)
      setThere(true)
    }
  }
  return { opening: isThere ? openings : 0, end: () => setThere(false) }
}
