import { Animated } from 'react-native'

export const AnimatedText = Animated.Text
