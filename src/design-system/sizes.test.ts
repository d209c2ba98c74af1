const scaleOn = (width: number): ((size: number) => number) => {
  jest.doMock('react-native', () => ({
    Dimensions: { get: () => ({ width }) },
    PixelRatio: { roundToNearestPixel: Math.round },
  }))
  let scale!: (size: number) => number
  jest.isolateModules(() => ({ scale } = require('./sizes')))
  return scale
}

test.each([
  [280, 85],
  [375, 100],
  [412, 110],
  [1280, 120],
])('in a window %i wide a size of 100 is %i, and a hairline stays', (width, size) => {
  expect([100, 1].map(scaleOn(width))).toEqual([size, 1])
})
