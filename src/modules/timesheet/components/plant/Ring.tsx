import { Circle, Svg } from '@/design-system/vector'
import { useMovingNumber } from './useMovingNumber'

type RingProps = {
  /** The side of the square that it fills. */
  size: number
  thickness: number
  /** From 0 to 1, clockwise from the top. */
  value: number
  color: string
  /** Of the part that is left. */
  trackColor?: string
  hasRoundEnds?: boolean
  duration?: number
}

/** A ring that fills up. */
export function Ring({
  size,
  thickness,
  value,
  color,
  trackColor,
  hasRoundEnds = false,
  duration = 500,
}: RingProps) {
  const shown = useMovingNumber(value, duration)
  const radius = (size - thickness) / 2
  const length = 2 * Math.PI * radius
  const circle = {
    cx: size / 2,
    cy: size / 2,
    r: radius,
    fill: 'none',
    strokeWidth: thickness,
  }
  return (
    <Svg
      width={size}
      height={size}
      viewBox={`0 0 ${size} ${size}`}
      style={{ transform: [{ rotate: '-90deg' }] }}
    >
      {trackColor && <Circle {...circle} stroke={trackColor} />}
      {shown > 0 && (
        <Circle
          {...circle}
          stroke={color}
          strokeDasharray={`${shown * length} ${length}`}
          strokeLinecap={hasRoundEnds ? 'round' : 'butt'}
        />
      )}
    </Svg>
  )
}
