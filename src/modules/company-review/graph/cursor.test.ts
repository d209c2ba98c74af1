import { feelMove, keepOnGraph, monthAt } from './cursor'

/** Twelve months at 10, 20, … 120. */
const points = Array.from({ length: 12 }, (_, month) => ({ x: 10 * (month + 1), y: 0 }))

test.each([
  [-50, 0],
  [10, 0],
  [14.9, 0],
  [15, 1],
  [64, 5],
  [119, 11],
  [500, 11],
])('a finger at %p is in month %p', (x, month) => {
  expect(monthAt(keepOnGraph(x, points), points)).toBe(month)
})

test('a finger feels the months it passes, and either end once', () => {
  let isArmed = true
  const feel = (...places: number[]) =>
    places.slice(1).map((to, index) => {
      const move = feelMove(places[index]!, to, points, isArmed)
      isArmed = move.isArmed
      return move.isTick
    })
  // From the last month, where it lands, across the one before and to and fro there.
  expect(feel(120, 118, 112, 108, 111, 109)).toEqual([true, false, false, true, true])
  // Into the first month, which it doesn't leave.
  expect(feel(24, 16, 14, 12, 10, 10)).toEqual([true, false, true, false, false])
})
