import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'

type AnimatedViewProps = {
  opacity: SharedValue<number>
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Shows and hides its content without a drawing. */
export function AnimatedView({ opacity, style, children }: AnimatedViewProps) {
  const shown = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return <Animated.View style={[style, shown]}>{children}</Animated.View>
}
