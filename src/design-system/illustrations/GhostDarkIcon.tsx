import { Circle, Path, Svg, type SvgProps } from '../vector'

export function GhostDarkIcon(props: SvgProps) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle cx={120} cy={100} r={92} fill="#6C8DFC" fillOpacity={0.18} />
      <Path
        d="M78 96a42 42 0 0 1 84 0v64l-14-10-14 10-14-10-14 10-14-10-14 10z"
        fill="#383838"
        stroke="#585858"
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Circle cx={106} cy={92} r={6} fill="#ABAFB7" />
      <Circle cx={134} cy={92} r={6} fill="#ABAFB7" />
      <Path
        d="M112 110a10 10 0 0 0 16 0"
        fill="none"
        stroke="#ABAFB7"
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Circle cx={96} cy={104} r={5} fill="#EBB2D3" />
      <Circle cx={144} cy={104} r={5} fill="#EBB2D3" />
      <Circle cx={172} cy={150} r={16} fill="#F8CD5F" />
      <Circle cx={172} cy={150} r={10.88} fill="none" stroke="#C4992C" strokeWidth={2.24} />
      <Path
        d="M172 145.52v8.96"
        fill="none"
        stroke="#C4992C"
        strokeWidth={2.88}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
