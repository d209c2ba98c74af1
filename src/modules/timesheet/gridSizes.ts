import { Mixins } from '@/components/theme'

const { scale, wdp } = Mixins

/** An entry in the day's list, and a stopwatch row. */
export const HOUR_HEIGHT = scale(70)
/** One hour of the day and week grids. */
export const HOUR_HEIGHT_COMPACT = scale(35)

// The widths are those of the window in which the app has begun. What is drawn with them follows the
// window by `shareOf`.

/** How much of the window belongs to the days, beside the hours. */
export const DAYS_SHARE = 0.8
/** The entry area of the day grid, and one page of the calendar strip. */
export const DAY_VIEW_MAX_WIDTH = wdp(100 * DAYS_SHARE)
/** One day's column of the week grid. */
export const WEEK_VIEW_MAX_WIDTH = DAY_VIEW_MAX_WIDTH / 7
/** The hour labels left of the day grid. */
export const GRID_LEFT_SIDE_WIDTH = wdp(20)

/** A width as a part of the window, or of what it lies in. */
export const shareOf = (width: number, whole = wdp(100)) => `${(100 * width) / whole}%` as const
