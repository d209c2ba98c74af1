import { Circle, Path, type SvgProps } from '../vector'
import { Line } from './Line'
import { Scene } from './Scene'

type GhostProps = SvgProps & { body: string; outline: string; face: string; backdrop?: string }

/** A friendly ghost with a coin. */
export function Ghost({ body, outline, face, ...props }: GhostProps) {
  return (
    <Scene {...props}>
      <Path
        d="M78 96a42 42 0 0 1 84 0v64l-14-10-14 10-14-10-14 10-14-10-14 10z"
        fill={body}
        stroke={outline}
        strokeWidth={2}
        strokeLinejoin="round"
      />
      <Circle cx={106} cy={92} r={6} fill={face} />
      <Circle cx={134} cy={92} r={6} fill={face} />
      <Line d="M112 110a10 10 0 0 0 16 0" stroke={face} strokeWidth={4} />
      <Circle cx={96} cy={104} r={5} fill="#EBB2D3" />
      <Circle cx={144} cy={104} r={5} fill="#EBB2D3" />
      <Circle cx={172} cy={150} r={16} fill="#F8CD5F" />
      <Circle cx={172} cy={150} r={10.88} fill="none" stroke="#C4992C" strokeWidth={2.24} />
      <Line d="M172 145.52v8.96" stroke="#C4992C" strokeWidth={2.88} />
    </Scene>
  )
}
