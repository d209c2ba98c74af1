import { type DimensionValue, View } from 'react-native'
import type * as Phone from './vector'

// The browser draws vectors by itself; the phones' library would delay the first screen.
const element = <Shape,>(tag: string) => tag as unknown as Shape

export const Circle = element<typeof Phone.Circle>('circle')
export const Ellipse = element<typeof Phone.Ellipse>('ellipse')
export const G = element<typeof Phone.G>('g')
export const Path = element<typeof Phone.Path>('path')
export const Rect = element<typeof Phone.Rect>('rect')

export type SvgProps = Phone.SvgProps

/** A vector drawing; a picture of its own for screen readers when it has a label. */
export function Svg({
  viewBox,
  width,
  height,
  fill,
  fillRule,
  style,
  testID,
  accessibilityLabel,
  children,
}: SvgProps) {
  return (
    <View
      style={[{ width: width as DimensionValue, height: height as DimensionValue }, style]}
      testID={testID}
      role={accessibilityLabel === undefined ? undefined : 'img'}
      aria-label={accessibilityLabel}
    >
      <svg
        viewBox={viewBox}
        width="100%"
        height="100%"
        fill={fill as string}
        fillRule={fillRule}
        aria-hidden
      >
        {children}
      </svg>
    </View>
  )
}
