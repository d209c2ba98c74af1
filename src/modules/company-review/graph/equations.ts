// Real roots in closed form, for the curve under a moving finger: hence the 'worklet' marks.

const EPSILON = 1e-8

const isZero = (value: number) => {
  'worklet'
  return Math.abs(value) < EPSILON
}

export function getCubeRoot(value: number): number {
  'worklet'
  return Math.sign(value) * Math.abs(value) ** (1 / 3)
}

/** The root of a t + b = 0. */
export function solveLinearEquation(a: number, b: number): number[] {
  'worklet'
  return isZero(a) ? [] : [-b / a]
}

/** The roots of a t² + b t + c = 0. */
export function solveQuadraticEquation(a: number, b: number, c: number): number[] {
  'worklet'
  if (isZero(a)) return solveLinearEquation(b, c)
  const discriminant = b ** 2 - 4 * a * c
  if (isZero(discriminant)) return [-b / (2 * a)]
  if (discriminant < 0) return []
  const root = Math.sqrt(discriminant)
  return [(-b + root) / (2 * a), (-b - root) / (2 * a)]
}

/** The p and q of u³ + p u + q = 0, whose roots are those of the full equation, moved by b / 3a. */
export function convertToDepressedCubic(a: number, b: number, c: number, d: number) {
  'worklet'
  return {
    p: (3 * a * c - b ** 2) / (3 * a ** 2),
    q: (2 * b ** 3 - 9 * a * b * c + 27 * a ** 2 * d) / (27 * a ** 3),
  }
}

function solveDepressedCubic(p: number, q: number): number[] {
  'worklet'
  if (isZero(p)) return [getCubeRoot(-q)]
  if (isZero(q)) return p < 0 ? [0, Math.sqrt(-p), -Math.sqrt(-p)] : [0]
  const discriminant = q ** 2 / 4 + p ** 3 / 27
  if (isZero(discriminant)) return [(-1.5 * q) / p, (3 * q) / p]
  if (discriminant > 0) {
    const w = getCubeRoot(-q / 2 - Math.sqrt(discriminant))
    return [w - p / (3 * w)]
  }
  const r = 2 * Math.sqrt(-p / 3)
  const angle = Math.acos((3 * q) / p / r) / 3
  return [0, 2, 4].map(thirds => r * Math.cos(angle - (thirds * Math.PI) / 3))
}

/** The roots of a t³ + b t² + c t + d = 0. */
export function solveCubicEquation(a: number, b: number, c: number, d: number): number[] {
  'worklet'
  if (isZero(a)) return solveQuadraticEquation(b, c, d)
  const { p, q } = convertToDepressedCubic(a, b, c, d)
  return solveDepressedCubic(p, q).map(root => root - b / (3 * a))
}
