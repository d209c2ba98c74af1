import type { RefObject } from 'react'

/** Gives a control the focus when what had it has vanished. */
export function takeLostFocus(control: RefObject<unknown>) {
  if (document.activeElement === document.body)
    (control.current as HTMLElement | null)?.focus({ preventScroll: true })
}
