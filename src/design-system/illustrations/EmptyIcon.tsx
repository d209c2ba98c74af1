import { Path, type SvgProps } from '../vector'
import { Line } from './Line'
import { Scene } from './Scene'

export function EmptyIcon(props: SvgProps) {
  return (
    <Scene {...props}>
      <Path d="M60 92l60-22 60 22-60 24z" fill="#3B67FB" />
      <Path d="M60 92v48l60 26V116z" fill="#6C8DFC" />
      <Path d="M180 92v48l-60 26V116z" fill="#9DB3FD" />
      <Path d="M60 92l-16 18 58 24 18-18zM180 92l16 18-58 24-18-18z" fill="#E6EBFF" />
      <Line d="M120 58V40M96 62l-8-16M144 62l8-16" stroke="#F8CD5F" strokeWidth={5} />
    </Scene>
  )
}
