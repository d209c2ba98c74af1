import { act, renderHook } from '@testing-library/react-native'
import type { PanGestureConfig } from 'react-native-gesture-handler'
import { useCursor } from './useCursor'

let mockGesture: PanGestureConfig
jest.mock('react-native-gesture-handler', () => ({
  usePanGesture: (config: PanGestureConfig) => (mockGesture = config),
}))

type Finger = Parameters<NonNullable<PanGestureConfig['onFinalize']>>[0]

test('a finger presses the graph or scrolls the page, which moves the graph along with it', async () => {
  const points = [0, 100, 200].map(x => ({ x, y: 0 }))
  const { result } = await renderHook(() => useCursor(points))
  const touch = (from: Partial<Finger>, to: Partial<Finger>) =>
    act(async () => {
      mockGesture.onBegin?.({ ...from } as Finger)
      mockGesture.onFinalize?.({ ...from, ...to, canceled: true } as Finger)
    })

  await touch({ x: 4, y: 50, absoluteY: 350 }, { y: 43, absoluteY: 339 })
  expect([result.current.x.get(), result.current.restingMonth]).toEqual([200, 2])
  await touch({ x: 4, y: 50, absoluteY: 350 }, { y: 45, absoluteY: 345 })
  expect([result.current.x.get(), result.current.restingMonth]).toEqual([0, 0])
})
