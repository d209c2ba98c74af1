import { Rect, Svg, type SvgProps } from '../vector'
import { Line } from './Line'

export function CompanyReviewIcon(props: SvgProps) {
  return (
    <Svg width={50} height={50} viewBox="0 0 50 50" {...props}>
      <Rect x={7} y={26} width={9} height={16} rx={2} fill="#8C54FF" fillOpacity={0.3} />
      <Rect x={20.5} y={19} width={9} height={23} rx={2} fill="#8C54FF" fillOpacity={0.3} />
      <Rect x={34} y={11} width={9} height={31} rx={2} fill="#8C54FF" />
      <Line d="M8 18l10-7 7 3 9-8" stroke="#8C54FF" strokeWidth={3.5} />
    </Svg>
  )
}
