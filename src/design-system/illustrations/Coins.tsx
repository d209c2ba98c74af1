import { Rect, type SvgProps } from '../vector'
import { Line } from './Line'
import { Scene } from './Scene'

const TRENDS = {
  rising: { stacks: [2, 4, 6], arrow: 'M62 98l34-34M74 62h24v24', color: '#33AC2E' },
  falling: { stacks: [5, 3, 1], arrow: 'M140 62l36 36M178 74v26h-26', color: '#E83645' },
}

type CoinsProps = SvgProps & { trend: keyof typeof TRENDS; backdrop?: string }

/** Three stacks of coins that grow or shrink. */
export function Coins({ trend, ...props }: CoinsProps) {
  const { stacks, arrow, color } = TRENDS[trend]
  return (
    <Scene {...props}>
      {stacks.flatMap((height, stack) =>
        Array.from({ length: height }, (_, coin) => (
          <Rect
            key={`${stack}-${coin}`}
            x={62 + 36 * stack}
            y={140 - 15 * coin}
            width={44}
            height={13}
            rx={6.5}
            fill={coin % 2 ? '#F8CD5F' : '#FADA87'}
          />
        )),
      )}
      <Line d={arrow} stroke={color} strokeWidth={9} />
    </Scene>
  )
}
