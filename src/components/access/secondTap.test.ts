import { beginTap, endTap, type TappedView } from './secondTap'

/** A view that holds others. */
const view = (...inside: TappedView[]): TappedView => ({
  contains(other) {
    return other === this || inside.some(child => child.contains(other))
  },
})
const icon = view()
const arrow = view(icon)
const other = view()

type Step = [view: TappedView, time: number, x?: number, end?: number]

let now = 0
beforeEach(() => {
  now += 10_000
})

/** Which of the taps press nothing. Each lasts 50 ms, and ends where it began unless it is told. */
const strays = (steps: Step[]) =>
  steps.map(([target, time, x = 0, end = x]) => {
    const isStray = beginTap({ time: now + time, x, y: 0 }, target)
    endTap({ time: now + time + 50, x: end, y: 0 })
    return isStray
  })

test.each<[string, Step[], boolean[]]>([
  [
    'what has come under the finger',
    [
      [arrow, 0],
      [other, 200],
    ],
    [false, true],
  ],
  [
    'the same control, also beside its icon',
    [
      [icon, 0],
      [arrow, 150],
      [icon, 300],
    ],
    [false, false, false],
  ],
  [
    'something else, a moment later',
    [
      [arrow, 0],
      [other, 500],
    ],
    [false, false],
  ],
  [
    'something elsewhere',
    [
      [arrow, 0],
      [other, 150, 40],
    ],
    [false, false],
  ],
  [
    'what comes during a run of taps',
    [
      [arrow, 0],
      [other, 300],
      [other, 600],
    ],
    [false, true, true],
  ],
  [
    'what lies where a list was scrolled',
    [
      [arrow, 0, 0, 80],
      [other, 150],
    ],
    [false, false],
  ],
])('a quick tap on %s', (_, steps, expected) => {
  expect(strays(steps)).toEqual(expected)
})
