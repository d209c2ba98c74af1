import type { KeyboardEvent } from 'react'

/** Check boxes and radio buttons follow the space bar, which the toolkit knows of buttons only. */
export const pressOnSpace = (onPress?: () => void) => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== ' ' || event.target !== event.currentTarget) return
    event.preventDefault()
    if (!event.repeat) onPress?.()
  },
})
