import { Circle, Svg, type SvgProps } from '../vector'

/** A drawing on a round backdrop, which is see-through unless it has a colour of its own. */
export function Scene({ backdrop, children, ...props }: SvgProps & { backdrop?: string }) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle
        cx={120}
        cy={100}
        r={92}
        fill={backdrop ?? '#6C8DFC'}
        fillOpacity={backdrop ? 1 : 0.18}
      />
      {children}
    </Svg>
  )
}
