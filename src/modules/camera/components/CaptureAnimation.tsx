import { PALETTE } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, useWindowDimensions } from 'react-native'
import { useReducedMotion } from '@/components/hooks/useReducedMotion'

const DURATION = 500

/** A picture that flies to the count of the series. Drawn anew for each photo. */
export function CaptureAnimation() {
  const { width, height } = useWindowDimensions()
  const isStill = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing: time => time,
      useNativeDriver: false,
    }).start()
  }, [progress])

  if (isStill) return null
  const through = (...outputRange: number[]) =>
    progress.interpolate({
      inputRange: outputRange.map((_, step) => step / (outputRange.length - 1)),
      outputRange,
    })
  return (
    <Animated.View
      pointerEvents="none"
      style={[
        styles.picture,
        {
          width: through(width, 30, 0),
          height: through(height, 60, 0),
          left: through(0, width - 80),
          top: through(0, 100, height - 60),
        },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  picture: { position: 'absolute', backgroundColor: PALETTE.GREY_40 },
})
