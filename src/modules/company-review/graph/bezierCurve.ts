import { solveCubicEquation } from './equations'
import { LINEGRAPH_HEIGHT } from './frame'

/** A place in the graph's own coordinates. */
export type CanvasPoint = { x: number; y: number }

type CubicCommand = {
  kind: 'cubic'
  firstControlPoint: CanvasPoint
  secondControlPoint: CanvasPoint
  end: CanvasPoint
}

/** How a pen draws; each command begins where the one before has ended. */
export type PathCommand =
  | { kind: 'move' | 'line'; end: CanvasPoint }
  | CubicCommand
  | { kind: 'close' }

export type CurveSegment = Omit<CubicCommand, 'kind'> & { start: CanvasPoint }

/** Mixes three points by their weights. */
export function computeControlPoints(
  previous: CanvasPoint,
  current: CanvasPoint,
  next: CanvasPoint,
  weights: number[],
): CanvasPoint {
  const [k0, k1, k2] = weights
  if (weights.length !== 3 || k0 === undefined || k1 === undefined || k2 === undefined)
    throw new Error('Coefficients must have length 3')
  return {
    x: k0 * previous.x + k1 * current.x + k2 * next.x,
    y: k0 * previous.y + k1 * current.y + k2 * next.y,
  }
}

/** A smooth curve from the first point to the last that follows those between, as a B-spline does. */
export function getBezierCurvePath(points: CanvasPoint[]): PathCommand[] {
  const [first] = points
  const last = points.at(-1)
  if (!first || !last) return []

  const segments = points.slice(1).map((next, index): PathCommand => {
    const current = points[index]!
    const previous = points[index - 1] ?? first
    const mix = (...weights: number[]) => computeControlPoints(previous, current, next, weights)
    return {
      kind: 'cubic',
      firstControlPoint: mix(2 / 3, 1 / 3, 0),
      secondControlPoint: mix(1 / 3, 2 / 3, 0),
      end: mix(1 / 6, 2 / 3, 1 / 6),
    }
  })
  if (segments.length)
    segments.push({ kind: 'cubic', firstControlPoint: last, secondControlPoint: last, end: last })
  return [{ kind: 'move', end: first }, ...segments]
}

/** The curve, and what lies between it and the graph's bottom. */
export function createLineAndAreaPath(points: CanvasPoint[]) {
  const linePath = getBezierCurvePath(points)
  const corners = [...points.slice(-1), ...points.slice(0, 1)].map(({ x }): PathCommand => ({
    kind: 'line',
    end: { x, y: LINEGRAPH_HEIGHT },
  }))
  return { linePath, areaPath: [...linePath, ...corners, { kind: 'close' } as const] }
}

/** The path as vector drawings take it. */
export function toPathData(path: PathCommand[]): string {
  const write = ({ x, y }: CanvasPoint) => `${x},${y}`
  return path
    .map(command => {
      switch (command.kind) {
        case 'move':
          return `M${write(command.end)}`
        case 'line':
          return `L${write(command.end)}`
        case 'cubic':
          return `C${[command.firstControlPoint, command.secondControlPoint, command.end].map(write).join(' ')}`
        case 'close':
          return 'Z'
      }
    })
    .join('')
}

// The rest runs while a finger moves along the curve.

export function roundValue(value: number, decimals = 0): number {
  'worklet'
  const factor = 10 ** decimals
  return Math.round(value * factor) / factor
}

/** One coordinate of a segment: t runs from 0 at its start to 1 at its end. */
export function calculateCubicBezierValue(
  t: number,
  start: number,
  first: number,
  second: number,
  end: number,
): number {
  'worklet'
  const rest = 1 - t
  return rest ** 3 * start + 3 * rest ** 2 * t * first + 3 * rest * t ** 2 * second + t ** 3 * end
}

/** The segment's height at x. */
export function cubicBezierYForX(
  x: number,
  { start, firstControlPoint: first, secondControlPoint: second, end }: CurveSegment,
  decimals = 2,
): number {
  'worklet'
  const roots = solveCubicEquation(
    -start.x + 3 * first.x - 3 * second.x + end.x,
    3 * start.x - 6 * first.x + 3 * second.x,
    -3 * start.x + 3 * first.x,
    start.x - x,
  ).map(root => roundValue(root, decimals))
  const t = roots.find(root => root >= 0 && root <= 1) ?? 1
  return calculateCubicBezierValue(t, start.y, first.y, second.y, end.y)
}

/** The first segment that spans x. */
export function selectCurve(path: PathCommand[], x: number): CurveSegment | undefined {
  'worklet'
  let start = { x: 0, y: 0 }
  for (const command of path) {
    if (command.kind === 'cubic' && start.x <= x && x <= command.end.x) return { ...command, start }
    if (command.kind === 'cubic' || command.kind === 'move') start = command.end
  }
  return undefined
}

/** The curve's height at x. */
export function getYForX(path: PathCommand[], x: number, decimals = 2): number {
  'worklet'
  const segment = selectCurve(path, x)
  if (segment) return cubicBezierYForX(x, segment, decimals)
  const first = path[1]
  return first?.kind === 'cubic' ? first.end.y : 0
}
