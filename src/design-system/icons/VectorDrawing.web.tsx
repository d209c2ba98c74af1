import { View } from 'react-native'
import type { VectorDrawingProps } from './VectorDrawing'

/** The browser draws vectors by itself; the phones' library would delay the first screen. */
export function VectorDrawing({
  viewBox,
  shapes,
  width,
  height,
  covers,
  style,
  testID,
  accessibilityLabel,
}: VectorDrawingProps) {
  return (
    <View
      style={[{ width, height }, style]}
      testID={testID}
      role={accessibilityLabel === undefined ? undefined : 'img'}
      aria-label={accessibilityLabel}
    >
      <svg
        viewBox={viewBox}
        width="100%"
        height="100%"
        preserveAspectRatio={covers ? 'xMidYMid slice' : undefined}
        aria-hidden
      >
        {shapes.map(({ path, fill, fillRule }) => (
          <path key={path} d={path} fill={fill as string} fillRule={fillRule} />
        ))}
      </svg>
    </View>
  )
}
