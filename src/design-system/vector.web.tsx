import { type DimensionValue, View } from 'react-native'
import type * as Phone from './vector'

// The browser draws vectors by itself; the phones' library would delay the first screen.
const element = <Shape,>(tag: string) => tag as unknown as Shape

export const Circle = element<typeof Phone.Circle>('circle')
export const Defs = element<typeof Phone.Defs>('defs')
export const Ellipse = element<typeof Phone.Ellipse>('ellipse')
export const G = element<typeof Phone.G>('g')
export const Line = element<typeof Phone.Line>('line')
export const LinearGradient = element<typeof Phone.LinearGradient>('linearGradient')
export const Path = element<typeof Phone.Path>('path')
export const Rect = element<typeof Phone.Rect>('rect')
export const Stop = element<typeof Phone.Stop>('stop')
export const SvgText = element<typeof Phone.SvgText>('text')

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
