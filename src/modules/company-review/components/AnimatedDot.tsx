import { PALETTE, scale } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { Svg } from '@/design-system/vector'
import { useTranslate } from '@/i18n/useTranslate'
import type { CanvasPoint } from '../graph/bezierCurve'
import { CANVAS_VERTICAL_PADDING, LINEGRAPH_HEIGHT } from '../graph/frame'
import { Guide } from './Guide'

type AnimatedDotProps = {
  x: SharedValue<number>
  y: SharedValue<number>
  color: string
  points: CanvasPoint[]
  restingMonth: number
  /** What the curve says there, for who can't see it. */
  description: string
  variation?: number
  /** By so many months, without a finger. */
  onMove: (months: number) => void
}

/** How far each key moves the cursor, in months. */
const STEPS: Record<string, number> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 }

const OUTLINE = scale(3.5)
const DOT_SIZE = 2 * scale(9) + OUTLINE
const GUIDE_WIDTH = scale(2)

/** The cursor on its curve, with a line through the month on which it rests. */
export function AnimatedDot({
  x,
  y,
  color,
  points,
  restingMonth,
  description,
  variation = 0,
  onMove,
}: AnimatedDotProps) {
  const translate = useTranslate()
  const guide = useAnimatedStyle(() => ({
    opacity: points.some(point => point.x === x.get()) ? 1 : 0,
    transform: [{ translateX: x.get() - GUIDE_WIDTH / 2 }],
  }))
  const dot = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() - DOT_SIZE / 2 }, { translateY: y.get() - DOT_SIZE / 2 }],
  }))
  return (
    <>
      <Animated.View style={[styles.part, guide]}>
        <Svg
          width={GUIDE_WIDTH}
          height={LINEGRAPH_HEIGHT}
          viewBox={`0 0 ${GUIDE_WIDTH} ${LINEGRAPH_HEIGHT}`}
        >
          <Guide x={GUIDE_WIDTH / 2} color={color} />
        </Svg>
      </Animated.View>
      <Animated.View
        accessible
        tabIndex={0}
        role="slider"
        aria-label={translate('COMPARING_OPERATING_RESULTS')}
        aria-valuemin={0}
        aria-valuemax={points.length - 1}
        aria-valuenow={restingMonth}
        aria-valuetext={
          variation === 0
            ? description
            : `${description}. ${translate(variation > 0 ? 'A11Y_HINT_INCREASED' : 'A11Y_HINT_DECREASED')}`
        }
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          onMove(nativeEvent.actionName === 'increment' ? 1 : -1)
        }
        onKeyDown={event => {
          const step = STEPS[event.nativeEvent.key]
          if (!step) return
          event.preventDefault()
          onMove(step)
        }}
        style={[styles.part, styles.dot, { borderColor: color }, dot]}
      />
    </>
  )
}

const styles = StyleSheet.create({
  part: { position: 'absolute', left: 0, top: CANVAS_VERTICAL_PADDING },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderWidth: OUTLINE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: PALETTE.WHITE,
  },
})
