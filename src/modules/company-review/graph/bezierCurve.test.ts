import { getBezierCurvePath, getYForX } from './bezierCurve'
import { solveCubicEquation } from './equations'
import { normalizeValues } from './normalizeValues'

test.each([
  [
    [1, 0, -1, 0],
    [0, 1, -1],
  ],
  [
    [1, 0, -3, 2],
    [1, -2],
  ],
  [[1, 0, 0, -8], [2]],
  [[1, 0, 3, -4], [1]],
  [
    [1, 0, -7, 6],
    [2, 1, -3],
  ],
  [
    [2, -3, 1, 0],
    [0.5, 1, 0],
  ],
  [
    [0, 1, -3, 2],
    [2, 1],
  ],
  [[0, 1, -2, 1], [1]],
  [[0, 1, 0, 1], []],
  [[0, 0, 2, -1], [0.5]],
  [[0, 0, 0, 5], []],
])('the roots of %j are %j', ([a, b, c, d], expected) => {
  const roots = solveCubicEquation(a!, b!, c!, d!)
  expect(roots).toHaveLength(expected.length)
  roots.forEach((root, index) => expect(root).toBeCloseTo(expected[index]!))
})

const MONTHS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]
const RESULTS = [3, 7, -4, 9, 12, 8, 14, 11, 17, 15, 21, 24]

test('the curve meets its ends and smooths what lies between', () => {
  const points = normalizeValues(MONTHS, RESULTS, 390)
  const path = getBezierCurvePath(points)
  expect(path).toHaveLength(13)
  points.forEach(({ x, y }, month) => {
    const [before, after] = [points[month - 1], points[month + 1]]
    expect(getYForX(path, x)).toBeCloseTo(before && after ? (before.y + 4 * y + after.y) / 6 : y)
  })
})

test('two points make a straight line', () => {
  const [start, end] = normalizeValues([0, 1], [10, -5], 390)
  const path = getBezierCurvePath([start!, end!])
  for (const part of [0, 0.1, 0.5, 1]) {
    const y = getYForX(path, start!.x + part * (end!.x - start!.x))
    // The height moves in steps of a hundredth.
    expect(Math.abs(y - (start!.y + part * (end!.y - start!.y)))).toBeLessThan(2)
  }
})

test('equal results lie in the middle', () => {
  const [first, second] = normalizeValues([0, 1], [7, 7], 390)
  expect(first!.y).toBe(second!.y)
  expect(getYForX(getBezierCurvePath([first!, second!]), 100)).toBeCloseTo(first!.y)
})
