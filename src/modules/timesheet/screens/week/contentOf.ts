import { HOUR_HEIGHT_COMPACT, WEEK_VIEW_MAX_WIDTH } from '../../gridSizes'

/** What fits into a block of a week's column, which is as high as its hours and rather narrow. */
export function contentOf(hours: number, locked: boolean, width = WEEK_VIEW_MAX_WIDTH) {
  const isNarrow = width < WEEK_VIEW_MAX_WIDTH
  const isActivityHidden = isNarrow || hours <= 1.2
  const isOnlyLock = locked && isActivityHidden
  return {
    height: Math.min(Math.max(hours, 0.5), 24) * HOUR_HEIGHT_COMPACT,
    /** The hours without their pill. */
    isTiny: isNarrow || hours < 1,
    hasHours: !isOnlyLock,
    hasActivity: !isActivityHidden,
    hasLock: isOnlyLock || (locked && hours >= 1.65),
  }
}
