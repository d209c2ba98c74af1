import type { ColorValue, StyleProp, ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'

export type VectorDrawingProps = {
  viewBox: string
  /** The areas from back to front, as path data. */
  shapes: { path: string; fill?: ColorValue; fillRule?: 'evenodd' | 'nonzero' }[]
  width?: number | `${number}%`
  height?: number | `${number}%`
  /** Cover the whole box, cutting what stands out, instead of fitting into it. */
  covers?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
  accessibilityLabel?: string
}

export function VectorDrawing({
  shapes,
  covers,
  accessibilityLabel,
  ...props
}: VectorDrawingProps) {
  return (
    <Svg
      {...props}
      preserveAspectRatio={covers ? 'xMidYMid slice' : undefined}
      accessible={accessibilityLabel !== undefined}
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
    >
      {shapes.map(({ path, fill, fillRule }) => (
        <Path key={path} d={path} fill={fill} fillRule={fillRule} />
      ))}
    </Svg>
  )
}
