import { Circle, Path, Svg, type SvgProps } from '../vector'

export function EmptyIcon(props: SvgProps) {
  return (
    <Svg width={188} height={188} viewBox="26 6 188 188" {...props}>
      <Circle cx={120} cy={100} r={92} fill="#6C8DFC" fillOpacity={0.18} />
      <Path d="M60 92l60-22 60 22-60 24z" fill="#3B67FB" />
      <Path d="M60 92v48l60 26V116z" fill="#6C8DFC" />
      <Path d="M180 92v48l-60 26V116z" fill="#9DB3FD" />
      <Path d="M60 92l-16 18 58 24 18-18zM180 92l16 18-58 24-18-18z" fill="#E6EBFF" />
      <Path
        d="M120 58V40M96 62l-8-16M144 62l8-16"
        fill="none"
        stroke="#F8CD5F"
        strokeWidth={5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
