/** What a view looks like at moments between the start (0) and the end (1) of its motion. */
export type MotionFrames = {
  /** Milliseconds. */
  duration: number
  isEndless?: boolean
  at: number[]
  opacity?: number[]
  translateX?: number[]
  translateY?: number[]
  scale?: number[]
  /** Degrees, about the horizontal axis. */
  rotateX?: number[]
}

// Nothing comes from outside of its page: whatever brings it into view would turn the page.
export const MOTIONS = {
  fadeIn: { duration: 400, at: [0, 1], opacity: [0, 1] },
  slideInUp: { duration: 300, at: [0, 1], opacity: [0, 1], translateY: [40, 0] },
  slideInLeft: { duration: 400, at: [0, 1], opacity: [0, 1], translateX: [-40, 0] },
  bounceInLeft: {
    duration: 600,
    at: [0, 0.6, 0.8, 1],
    opacity: [0, 1, 1, 1],
    translateX: [-60, 8, -3, 0],
  },
  flipInX: {
    duration: 350,
    at: [0, 0.5, 0.75, 1],
    opacity: [0, 1, 1, 1],
    rotateX: [90, -20, 8, 0],
  },
  pulse: { duration: 1000, isEndless: true, at: [0, 0.5, 1], scale: [1, 1.4, 1] },
  /** Of a layer over another colour. */
  breathe: { duration: 3000, isEndless: true, at: [0, 0.5, 1], opacity: [0, 1, 0] },
} satisfies Record<string, MotionFrames>
