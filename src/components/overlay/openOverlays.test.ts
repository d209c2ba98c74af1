import { addOverlay, isInFront, takePlace } from './openOverlays'

it('keeps the last one opened in front when several come back at once, in any order', () => {
  const [lower, upper] = [takePlace(), takePlace()]
  const removeUpper = addOverlay(upper)
  addOverlay(lower)
  expect([lower, upper].map(isInFront)).toEqual([false, true])

  removeUpper()
  expect(isInFront(lower)).toBe(true)
})
