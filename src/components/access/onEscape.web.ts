import type { KeyboardEvent } from 'react'

/** For what closes on the Escape key while the focus is in it. */
export const onEscape = (handler?: () => void) => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !handler) return
    event.preventDefault()
    handler()
  },
})
