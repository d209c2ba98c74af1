import {
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native'

export type TouchableProps = Omit<TouchableOpacityProps, 'activeOpacity' | 'style'> & {
  style?: StyleProp<ViewStyle>
}

/** A press wrapper with the platform's feedback, for controls that draw their own content. */
export function Touchable(props: TouchableProps) {
  return <TouchableOpacity accessibilityRole="button" {...props} activeOpacity={0.3} />
}
