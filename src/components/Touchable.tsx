import {
  type AccessibilityRole,
  type Role,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native'

export type TouchableProps = Omit<TouchableOpacityProps, 'activeOpacity' | 'role' | 'style'> & {
  /** Phones pass on the older property alone, which knows not all of the names. */
  role?: Role & AccessibilityRole
  style?: StyleProp<ViewStyle>
}

/** A press wrapper with the platform's feedback, for controls that draw their own content. */
export function Touchable({ role = 'button', ...props }: TouchableProps) {
  return <TouchableOpacity accessibilityRole={role} {...props} activeOpacity={0.3} />
}
