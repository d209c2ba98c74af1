import { scale } from '@ldg/loomwright-shared'
import { Line } from '@/design-system/vector'
import { LINEGRAPH_HEIGHT } from '../graph/frame'

/** A dashed line down the graph. */
export const Guide = ({ x, color }: { x: number; color: string }) => (
  <Line
    x1={x}
    x2={x}
    y1={LINEGRAPH_HEIGHT}
    y2={0}
    stroke={color}
    strokeWidth={scale(1)}
    strokeDasharray={`${scale(2)} ${scale(2)}`}
  />
)
