import type { FocusEvent } from 'react'

/** Tells when the keyboard has brought the focus into a view, and when the focus has left it. */
export const onKeyFocus = (handler: (isInside: boolean) => void) => ({
  onFocus: ({ target }: FocusEvent) => {
    if (target.matches(':focus-visible')) handler(true)
  },
  onBlur: ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (!currentTarget.contains(relatedTarget)) handler(false)
  },
})
