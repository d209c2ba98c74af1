import type { KeyboardEvent } from 'react'

/** For keys that the toolkit leaves out: the space bar on check boxes and the like, and Escape. */
export const onKey = (key: string, handler?: () => void) => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== key || !handler) return
    event.preventDefault()
    if (!event.repeat) handler()
  },
})
