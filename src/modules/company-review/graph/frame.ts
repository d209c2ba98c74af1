import { scale, SPACING } from '@ldg/loomwright-shared'
import { Mixins } from '@/components/theme'

// The graph is as wide as the window, and its own coordinates begin at its top left corner. It lies in
// a canvas that leaves a band above and below it.

/** The window's width when the app began. What is drawn follows the window. */
export const CANVAS_WIDTH = Mixins.wdp(100)
export const CANVAS_VERTICAL_PADDING = SPACING.XXL
export const LINEGRAPH_HEIGHT = scale(152)
export const CANVAS_HEIGHT = LINEGRAPH_HEIGHT + 2 * CANVAS_VERTICAL_PADDING

/** The months' points keep this distance from the edges. */
export const GRAPHIC_HORIZONTAL_PADDING = SPACING.MD
export const GRAPHIC_VERTICAL_PADDING = scale(10)
export const LINEGRAPH_DATA_RANGE = LINEGRAPH_HEIGHT - 2 * GRAPHIC_VERTICAL_PADDING
