import type { PropsWithChildren } from 'react'
import { beginTap, endTap } from './secondTap'

// It hears of a click before the app does. One that a key has made has no count.
window.addEventListener(
  'click',
  event => {
    if (!event.detail) return
    const touch = { time: event.timeStamp, x: event.clientX, y: event.clientY }
    if (beginTap(touch, event.target as Element)) {
      event.preventDefault()
      event.stopPropagation()
    }
    endTap(touch)
  },
  true,
)

/** A browser tells of clicks without a view around the app. */
export const TapGuard = ({ children }: PropsWithChildren) => children
