import { useState } from 'react'
import { Platform } from 'react-native'
import { type PanGestureConfig, usePanGesture } from 'react-native-gesture-handler'
import { useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { type HapticTick, tick } from '@/platform/haptics'
import type { CanvasPoint } from './bezierCurve'
import { feelMove, keepOnGraph, monthAt } from './cursor'

const HAPTIC_MODE: HapticTick = Platform.OS === 'android' ? 'clockTick' : 'impactLight'
const feel = () => void tick(HAPTIC_MODE)

/** A finger that moves less up or down may still be pressing the graph. Phones begin to scroll from here on. */
const SCROLL_START = 8

/**
 * The cursor of a graph. It follows the finger on the UI thread, where `x` and `month` change without a
 * drawing. Wherever it is let go, it comes to rest on a month.
 */
export function useCursor(points: CanvasPoint[]) {
  const lastMonth = points.length - 1
  const [restingMonth, setRestingMonth] = useState(lastMonth)
  const x = useSharedValue(points[lastMonth]!.x)
  const isArmed = useSharedValue(true)
  const startY = useSharedValue(0)
  const month = useDerivedValue(() => monthAt(x.get(), points))

  const report = (index: number) => {
    setRestingMonth(index)
    feel()
  }
  const restOn = (index: number) => {
    'worklet'
    x.set(points[index]!.x)
    scheduleOnRN(report, index)
  }

  const gesture = usePanGesture({
    // A finger that moves up or down scrolls the page. The types don't know what tells it to browsers.
    activeOffsetX: [-4, 4],
    failOffsetY: [-SCROLL_START, SCROLL_START],
    touchAction: 'pan-y',
    onBegin: finger => {
      'worklet'
      startY.set(finger.absoluteY)
      x.set(keepOnGraph(finger.x, points))
    },
    onUpdate: finger => {
      'worklet'
      const to = keepOnGraph(finger.x, points)
      const felt = feelMove(x.get(), to, points, isArmed.get())
      if (felt.isTick) scheduleOnRN(feel)
      isArmed.set(felt.isArmed)
      x.set(to)
    },
    onFinalize: finger => {
      'worklet'
      // In the window, since the graph moves along with a finger that scrolls.
      const distance = Math.abs(finger.absoluteY - startY.get())
      const hasScrolled = finger.canceled && distance > SCROLL_START
      // Below the graph the cards go on, and who reads them there must not find another month's.
      if (hasScrolled) x.set(points[restingMonth]!.x)
      else restOn(monthAt(x.get(), points))
    },
  } as PanGestureConfig)

  /** For keys and screen readers. */
  const moveBy = (months: number) => {
    const next = restingMonth + months
    if (points[next]) restOn(next)
  }

  return { x, month, restingMonth, gesture, moveBy }
}
