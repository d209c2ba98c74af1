import { Circle, Rect, type SvgProps } from '../vector'
import { Line } from './Line'
import { Scene } from './Scene'

export function NoMatchesIcon(props: SvgProps) {
  return (
    <Scene {...props}>
      <Rect
        x={56}
        y={40}
        width={104}
        height={112}
        rx={8}
        fill="#FFFFFF"
        stroke="#CED9FE"
        strokeWidth={2}
      />
      <Rect x={68} y={56} width={40} height={6} rx={3} fill="#9DB3FD" />
      <Rect x={68} y={84} width={80} height={6} rx={3} fill="#CED9FE" />
      <Rect x={68} y={98} width={64} height={6} rx={3} fill="#CED9FE" />
      <Rect x={68} y={112} width={80} height={6} rx={3} fill="#CED9FE" />
      <Rect x={68} y={126} width={48} height={6} rx={3} fill="#CED9FE" />
      <Line d="M169.4 135.4l21 21" stroke="#818794" strokeWidth={10.8} />
      <Circle cx={146} cy={112} r={30} fill="#FFFFFF" stroke="#3B67FB" strokeWidth={6.6} />
      <Circle cx={146} cy={112} r={18.6} fill="#E6EBFF" />
    </Scene>
  )
}
