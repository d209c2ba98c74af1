import type { ComponentProps } from 'react'
import { Platform, type StyleProp, type ViewStyle } from 'react-native'
import { Svg as ToolkitSvg } from 'react-native-svg'

export {
  Circle,
  Defs,
  Ellipse,
  G,
  Line,
  LinearGradient,
  Path,
  Rect,
  Stop,
  Text as SvgText,
} from 'react-native-svg'

export type SvgProps = Pick<
  ComponentProps<typeof ToolkitSvg>,
  'viewBox' | 'width' | 'height' | 'fill' | 'fillRule' | 'children' | 'testID'
> & { style?: StyleProp<ViewStyle>; accessibilityLabel?: string }

/** A vector drawing; a picture of its own for screen readers when it has a label. */
export function Svg(props: SvgProps) {
  const isLabelled = props.accessibilityLabel !== undefined

  return (
    <ToolkitSvg
      {...props}
      // Android finds it by its label; as a stop of its own it would take that from the button around it.
      accessible={Platform.select({ ios: isLabelled })}
      accessibilityRole={isLabelled ? 'image' : undefined}
    />
  )
}
