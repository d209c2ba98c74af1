import type { CanvasPoint } from './bezierCurve'

// All of it runs while a finger moves on the graph, whose points stand at equal distances.

/** A finger beyond an edge counts as one at the edge. */
export function keepOnGraph(x: number, points: CanvasPoint[]): number {
  'worklet'
  return Math.min(Math.max(x, points[0]!.x), points[points.length - 1]!.x)
}

/** The month whose point is the closest; of two as close, the later one. */
export function monthAt(x: number, points: CanvasPoint[]): number {
  'worklet'
  const last = points.length - 1
  const start = points[0]!.x
  return Math.round(((x - start) / (points[last]!.x - start)) * last)
}

/**
 * What a finger that moves from one place to another feels. Each month's point ticks as it is passed.
 * The first and the last month tick once as they are reached, and then not again before the finger has
 * been elsewhere: that is when they are `isArmed`.
 */
export function feelMove(from: number, to: number, points: CanvasPoint[], isArmed: boolean) {
  'worklet'
  const month = monthAt(from, points)
  const point = points[month]!.x
  const isAtEnd = month === 0 || month === points.length - 1
  const isPassing = (from - point) * (to - point) < 0
  return { isTick: isArmed && (isAtEnd || isPassing), isArmed: !isAtEnd }
}
