import type { PropsWithChildren } from 'react'

/** A browser hears gestures anywhere, and the first screen shouldn't wait for their script. */
export const GestureRoot = ({ children }: PropsWithChildren) => children
