import { Path, Svg, type SvgProps } from '../vector'
import { Line } from './Line'

export function TimeSheetIcon(props: SvgProps) {
  return (
    <Svg width={50} height={50} viewBox="0 0 50 50" {...props}>
      <Path
        d="M7 14a5 5 0 0 1 5-5h26a5 5 0 0 1 5 5v23a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5z"
        fill="#00AD8E"
        fillOpacity={0.3}
      />
      <Path d="M7 14a5 5 0 0 1 5-5h26a5 5 0 0 1 5 5v4H7z" fill="#00AD8E" />
      <Line d="M16 6v6M34 6v6" stroke="#00AD8E" strokeWidth={3.5} />
      <Line d="M25 23v7l5 3" stroke="#00AD8E" strokeWidth={3.5} />
    </Svg>
  )
}
