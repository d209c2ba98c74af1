/** The innermost view under the finger, of a phone or of a browser. */
export type TappedView = { contains(other: TappedView | null): boolean }

export type Touch = { time: number; x: number; y: number }

/** The taps of a double tap lie no further apart than this, in milliseconds and in points. */
const LONGEST_PAUSE = 400
const WIDEST_STEP = 24

type Tap = Touch & { view: TappedView }

/** The tap that is on, or was last, and the one that ended last: each with the first view of its run. */
let current: Tap | undefined
let latest: Tap | undefined
let isStray = false

const isNear = (one: Touch, other: Touch) =>
  Math.hypot(other.x - one.x, other.y - one.y) <= WIDEST_STEP

/**
 * Whether a tap that begins is the second one of a double tap, and meets what has come under the finger
 * since the first. On a control that has stayed there both count. A longer run of taps is one double tap.
 */
export function beginTap(touch: Touch, view: TappedView) {
  const isNext = latest && touch.time - latest.time < LONGEST_PAUSE && isNear(latest, touch)
  const first = (isNext && latest?.view) || view
  current = { ...touch, view: first }
  isStray = !first.contains(view) && !view.contains(first)
  return isStray
}

export function endTap(touch: Touch) {
  // A finger that has moved on has scrolled.
  if (current && isNear(current, touch)) latest = { ...current, time: touch.time }
}

/** For what a phone presses by itself. */
export const isStrayTap = () => isStray
