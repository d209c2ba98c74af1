import { Circle, Path, Rect, Svg, type SvgProps } from '../vector'

export function CoinsPositiveDarkIcon(props: SvgProps) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle cx={120} cy={100} r={92} fill="#6C8DFC" fillOpacity={0.18} />
      <Rect x={62} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={62} y={125} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={98} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={98} y={125} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={98} y={110} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={98} y={95} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={134} y={140} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={134} y={125} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={134} y={110} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={134} y={95} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Rect x={134} y={80} width={44} height={13} rx={6.5} fill="#FADA87" />
      <Rect x={134} y={65} width={44} height={13} rx={6.5} fill="#F8CD5F" />
      <Path
        d="M62 98l34-34M74 62h24v24"
        fill="none"
        stroke="#33AC2E"
        strokeWidth={9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
