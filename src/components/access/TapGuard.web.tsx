import type { PropsWithChildren } from 'react'
import { beginTap, endTap } from './secondTap'

/** What can be pressed: it stays the same when something else is drawn in it. */
const CONTROLS = 'a, button, input, label, [tabindex]'

// It hears of a click before the app does. One that a key has made has no count.
window.addEventListener(
  'click',
  event => {
    if (!event.detail) return
    const touch = { time: event.timeStamp, x: event.clientX, y: event.clientY }
    const target = event.target as Element
    if (beginTap(touch, target.closest(CONTROLS) ?? target)) {
      event.preventDefault()
      event.stopPropagation()
    }
    endTap(touch)
  },
  true,
)

/** A browser tells of clicks without a view around the app. */
export const TapGuard = ({ children }: PropsWithChildren) => children
