import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native'
import { PALETTE, scale } from '@ldg/loomwright-shared'
import { Base } from './theme'

export type RadioButtonProps = {
  checked?: boolean
  isReadOnly?: boolean
  onPress?: () => void
  fill?: ColorValue
  style?: StyleProp<ViewStyle>
}

/** The circle of a choice, with a dot in it when it is the chosen one. */
export function RadioButton({
  checked = false,
  isReadOnly = false,
  onPress,
  fill = PALETTE.GREY_100,
  style,
}: RadioButtonProps) {
  const circle = (
    <View style={[styles.circle, { borderColor: fill }, style]}>
      {checked && <View style={[styles.dot, { backgroundColor: fill }]} />}
    </View>
  )
  // Without an action of its own it leaves the press to what it stands in.
  if (!onPress) return circle
  return (
    <TouchableWithoutFeedback
      accessibilityRole="radio"
      aria-checked={checked}
      disabled={isReadOnly}
      onPress={onPress}
    >
      {circle}
    </TouchableWithoutFeedback>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: Base.sizes.icon_small,
    height: Base.sizes.icon_small,
    borderRadius: Base.sizes.icon_small / 2,
    borderWidth: scale(2),
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: scale(10), height: scale(10), borderRadius: scale(5) },
})
