import { atRest, liftFingers, moveFingers, type PictureZoom, type Point } from './pictureZoom'

const box = { width: 300, height: 200 }
const limits = { box, minZoom: 1, maxZoom: 5 }

const drag = (picture: PictureZoom, x: number) =>
  liftFingers(moveFingers(picture, { ...limits, fingers: [{ x: 0, y: 0 }], moved: { x, y: 0 } }))

/** Two fingers, this far apart, on both sides of a point of the box. */
const pinch = (picture: PictureZoom, apart: number, at: Point = { x: 150, y: 100 }) => {
  const fingers = [-apart / 2, apart / 2].map(side => ({ x: at.x + side, y: at.y }))
  return moveFingers(picture, { ...limits, fingers, moved: { x: 0, y: 0 } })
}

it('moves a picture only as far as it overhangs its box', () => {
  expect(drag(atRest, 80).offset.x).toBe(0)
  const right = drag({ ...atRest, zoom: 2 }, 500)
  expect(right.offset.x).toBe(150)
  expect(drag(right, -200).offset.x).toBe(-50)
  expect(drag(right, -400).offset.x).toBe(-150)
})

it('enlarges by the change between two fingers, within the limits', () => {
  const started = pinch(atRest, 100)
  expect(started.zoom).toBe(1)
  const larger = pinch(started, 150)
  expect(larger.zoom).toBe(1.5)
  const largest = pinch(larger, 750)
  expect(largest.zoom).toBe(5)
  expect(pinch(largest, 0).zoom).toBe(1)
})

it('starts a pinch from where the picture was left, and keeps the point between the fingers', () => {
  const left = drag({ ...atRest, zoom: 2 }, 100)
  const pinched = pinch(pinch(left, 100, { x: 210, y: 100 }), 200, { x: 210, y: 100 })
  expect(pinched.zoom).toBe(3)
  expect(pinched.offset.x).toBeCloseTo(100 - 60 / 3)
})
