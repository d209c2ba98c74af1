import { useEffect, useState } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { nativeDriver } from '../nativeDriver'
import { useLegacyThemedColors } from '../theme'

export type SkeletonProps = { style?: StyleProp<ViewStyle> }

const FAINT = 0.3

/** The pulsing placeholder of content that is still loading. */
export function Skeleton({ style }: SkeletonProps) {
  const colors = useLegacyThemedColors()
  const [opacity] = useState(() => new Animated.Value(FAINT))

  useEffect(() => {
    const pulse = Animated.loop(
      Animated.sequence([
        Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver: nativeDriver }),
        Animated.timing(opacity, { toValue: FAINT, duration: 800, useNativeDriver: nativeDriver }),
      ]),
    )
    pulse.start()
    return () => pulse.stop()
  }, [opacity])

  return <Animated.View style={[{ backgroundColor: colors.detail, opacity }, style]} />
}
