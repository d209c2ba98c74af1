import type { RefObject } from 'react'

/** A phone's screen reader finds back by itself. */
export const takeLostFocus = (_control: RefObject<unknown>) => {}
