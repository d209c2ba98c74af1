import type { MouseEvent } from 'react'

/** For what surrounds a field: a press there must not take the focus off it. */
export const keepFocus = {
  onMouseDown: (event: MouseEvent) => {
    if (!(event.target instanceof HTMLInputElement || event.target instanceof HTMLTextAreaElement))
      event.preventDefault()
  },
}
