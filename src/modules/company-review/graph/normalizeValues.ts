import type { CanvasPoint } from './bezierCurve'
import {
  CANVAS_WIDTH,
  GRAPHIC_HORIZONTAL_PADDING,
  GRAPHIC_VERTICAL_PADDING,
  LINEGRAPH_DATA_RANGE,
  LINEGRAPH_HEIGHT,
} from './frame'

/** Spreads at least two values over the graph, from its lowest to its highest. */
export function normalizeValues(
  valuesX: number[],
  valuesY: number[],
  canvasWidth = CANVAS_WIDTH,
): CanvasPoint[] {
  if (valuesX.length !== valuesY.length)
    throw new Error('ValuesX and ValuesY must have the same length')
  const [minX, maxX] = [Math.min(...valuesX), Math.max(...valuesX)]
  const [minY, maxY] = [Math.min(...valuesY), Math.max(...valuesY)]
  const graphicWidth = canvasWidth - 2 * GRAPHIC_HORIZONTAL_PADDING

  return valuesX.map((valueX, index) => {
    const x = (valueX - minX) / (maxX - minX)
    const y = maxY === minY ? 0.5 : (valuesY[index]! - minY) / (maxY - minY)
    return {
      x: x * graphicWidth + GRAPHIC_HORIZONTAL_PADDING,
      y: LINEGRAPH_HEIGHT - GRAPHIC_VERTICAL_PADDING - y * LINEGRAPH_DATA_RANGE,
    }
  })
}
