import { Circle, Path, Rect, Svg, type SvgProps } from '../vector'

export function CoinsNegativeDarkIcon(props: SvgProps) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle cx={120} cy={100} r={92} fill="#6C8DFC" fillOpacity={0.18} />
      <Rect x={62} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={62} y={125} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={62} y={110} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={62} y={95} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={62} y={80} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={98} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={98} y={125} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={98} y={110} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={134} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Path
        d="M140 62l36 36M178 74v26h-26"
        fill="none"
        stroke="#E83645"
        strokeWidth={9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
