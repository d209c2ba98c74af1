import { Circle, Path, Svg, type SvgProps } from '../vector'

export function GhostLightIcon(props: SvgProps) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle cx={120} cy={100} r={92} fill="#E6EBFF" />
      <Path
        d="M78 96a42 42 0 0 1 84 0v64l-14-10-14 10-14-10-14 10-14-10-14 10z"
        fill="#FFFFFF"
        stroke="#CED9FE"
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Circle cx={106} cy={92} r={6} fill="#2E384D" />
      <Circle cx={134} cy={92} r={6} fill="#2E384D" />
      <Path
        d="M112 110a10 10 0 0 0 16 0"
        fill="none"
        stroke="#2E384D"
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
