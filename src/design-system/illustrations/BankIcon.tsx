import { Path, Rect, Svg, type SvgProps } from '../vector'

export function BankIcon(props: SvgProps) {
  return (
    <Svg width={50} height={50} viewBox="0 0 50 50" {...props}>
      <Path d="M25 6l19 10v4H6v-4z" fill="#3B67FB" />
      <Rect x={9} y={20} width={32} height={16} fill="#3B67FB" fillOpacity={0.3} />
      <Rect x={11} y={22} width={5} height={13} rx={1} fill="#3B67FB" />
      <Rect x={22.5} y={22} width={5} height={13} rx={1} fill="#3B67FB" />
      <Rect x={34} y={22} width={5} height={13} rx={1} fill="#3B67FB" />
      <Rect x={6} y={36} width={38} height={6} rx={2} fill="#3B67FB" />
    </Svg>
  )
}
