import {
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native'

export type TouchableProps = Omit<TouchableOpacityProps, 'activeOpacity' | 'role' | 'style'> & {
  /** Those that have one name in a browser and on a phone. */
  role?: 'button' | 'checkbox' | 'link' | 'radio' | 'tab'
  style?: StyleProp<ViewStyle>
}

/** A press wrapper with the platform's feedback, for controls that draw their own content. */
export function Touchable({ role = 'button', ...props }: TouchableProps) {
  return <TouchableOpacity accessibilityRole={role} {...props} activeOpacity={0.3} />
}
