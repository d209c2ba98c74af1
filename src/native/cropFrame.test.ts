import { dragFrame, firstFrame, type CropFrame, type Grip } from './cropFrame'

const picture = { width: 600, height: 400 }
const frame = { x: 100, y: 100, width: 200, height: 200 }

const drag = (grip: Grip, dx: number, dy: number, isSquare = false) =>
  Object.values(dragFrame(frame, picture, { grip, dx, dy, isSquare, least: 50 }))

test('offers all of the picture, or the largest square in its middle', () => {
  expect(firstFrame(picture, false)).toEqual({ x: 0, y: 0, ...picture } satisfies CropFrame)
  expect(firstFrame(picture, true)).toEqual({ x: 100, y: 0, width: 400, height: 400 })
})

test.each<[string, ReturnType<typeof drag>, number[]]>([
  ['moves and stops at the edges', drag('whole', 900, -900), [400, 0, 200, 200]],
  ['the corner across stays', drag('topLeft', -50, 20), [50, 120, 250, 180]],
  ['stops at the least size', drag('topLeft', 900, 900), [250, 250, 50, 50]],
  ['stops at the edges', drag('bottomRight', 900, 900), [100, 100, 500, 300]],
  ['a square stays one at the edge', drag('bottomRight', 900, 10, true), [100, 100, 300, 300]],
  ['a square grows up and left', drag('topLeft', -30, 0, true), [70, 70, 230, 230]],
])('%s', (_case, result, expected) => {
  expect(result).toEqual(expected)
})
