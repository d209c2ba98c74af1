import { Platform, TouchableNativeFeedback, View } from 'react-native'
import { Colors } from '../theme'
import type { TouchableProps } from './Touchable'

// Ripples came with this level of the system.
const hasRipple = Number(Platform.Version) >= 21

export function Touchable({ role = 'button', children, style, ...props }: TouchableProps) {
  return (
    <TouchableNativeFeedback
      accessibilityRole={role}
      {...props}
      background={
        hasRipple
          ? TouchableNativeFeedback.Ripple(Colors.OLD_PALETTE.GRAY_200, false)
          : TouchableNativeFeedback.SelectableBackground()
      }
    >
      <View style={style}>{children}</View>
    </TouchableNativeFeedback>
  )
}
