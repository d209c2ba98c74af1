import { Circle, Rect, type SvgProps } from '../vector'
import { Line } from './Line'
import { Scene } from './Scene'

export function NoAccessIcon(props: SvgProps) {
  return (
    <Scene {...props}>
      <Rect
        x={60}
        y={36}
        width={90}
        height={120}
        rx={8}
        fill="#FFFFFF"
        stroke="#CED9FE"
        strokeWidth={2}
      />
      <Rect x={72} y={52} width={33} height={6} rx={3} fill="#9DB3FD" />
      <Rect x={72} y={80} width={66} height={6} rx={3} fill="#CED9FE" />
      <Rect x={72} y={94} width={52.8} height={6} rx={3} fill="#CED9FE" />
      <Rect x={72} y={108} width={66} height={6} rx={3} fill="#CED9FE" />
      <Rect x={72} y={122} width={39.6} height={6} rx={3} fill="#CED9FE" />
      <Line d="M136 110V96a18 18 0 0 1 36 0v14" stroke="#818794" strokeWidth={8} />
      <Rect x={124} y={108} width={60} height={50} rx={10} fill="#3B67FB" />
      <Circle cx={154} cy={129} r={7} fill="#FFFFFF" />
      <Line d="M154 132v10" stroke="#FFFFFF" strokeWidth={5} />
    </Scene>
  )
}
