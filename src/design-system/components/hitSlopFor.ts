const SMALLEST_TARGET = 44

/** How far a press target of this size has to reach beyond its edges. */
export const hitSlopFor = (size: number) => Math.max(0, (SMALLEST_TARGET - size) / 2)
