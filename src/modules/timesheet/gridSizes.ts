import { Mixins } from '@/components/theme'

const { scale, wdp } = Mixins

/** An entry in the day's list, and a stopwatch row. */
export const HOUR_HEIGHT = scale(70)
/** One hour of the day and week grids. */
export const HOUR_HEIGHT_COMPACT = scale(35)
/** The entry area of the day grid, and one page of the calendar strip. */
export const DAY_VIEW_MAX_WIDTH = wdp(80)
/** One day's column of the week grid. */
export const WEEK_VIEW_MAX_WIDTH = wdp(80) / 7
/** The hour labels left of the day grid. */
export const GRID_LEFT_SIDE_WIDTH = wdp(20)
