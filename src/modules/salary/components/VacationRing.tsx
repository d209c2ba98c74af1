import { scale, useThemedColors } from '@ldg/loomwright-shared'
import { Circle, Svg } from '@/design-system/vector'
import { RING } from '@/modules/home/widgets/WidgetPie'

type VacationRingProps = { used: number; planned: number; remaining: number; restColor?: string }

const { size, thickness } = RING
const RADIUS = (size - thickness) / 2
const LENGTH = 2 * Math.PI * RADIUS
const GAP = scale(2)
const OUTLINE = scale(2)

/** How the year's vacation divides: full for what is taken, hollow for what was asked for. */
export function VacationRing({ used, planned, remaining, restColor }: VacationRingProps) {
  const { primary, surface } = useThemedColors()
  const [first, second] = [Math.max(used, 0), Math.max(planned, 0)]
  const total = first + second + Math.max(remaining, 0)
  /** The round ends reach beyond a stroke by half its width. */
  const arc = (start: number, days: number, color: string, width = thickness) => {
    const length = Math.max((days / total) * LENGTH - thickness - GAP, 0.01)
    const offset = (start / total) * LENGTH + (thickness + GAP) / 2
    return (
      days > 0 && (
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={RADIUS}
          fill="none"
          stroke={color}
          strokeWidth={width}
          strokeLinecap="round"
          strokeDasharray={`${length} ${LENGTH}`}
          // The same as without the two repeats, but never below 0: an iPhone can't draw that.
          strokeDashoffset={2 * (length + LENGTH) - offset}
        />
      )
    )
  }
  return (
    <Svg
      width={size}
      height={size}
      viewBox={`0 0 ${size} ${size}`}
      style={{ transform: [{ rotate: '-90deg' }] }}
    >
      {restColor && (
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={RADIUS}
          fill="none"
          stroke={restColor}
          strokeWidth={thickness}
        />
      )}
      {arc(0, first, primary)}
      {arc(first, second, primary)}
      {arc(first, second, surface, thickness - 2 * OUTLINE)}
    </Svg>
  )
}
