import { PALETTE, scale } from '@ldg/loomwright-shared'
import { useEffect, useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { useReducedMotion } from '@/components/hooks/useReducedMotion'
import { nativeDriver } from '@/design-system/nativeDriver'

type ProgressBarProps = {
  height?: number
  /** Of one sweep, in milliseconds. */
  duration?: number
  style?: StyleProp<ViewStyle>
}

/** Each lies above the ones before it. */
const BANDS = ['#F8C6EA', '#F7DBCC', '#F8F1CC', '#D6FACC', '#C5FAFA', '#C5D4FF', '#0332FF']

/** A strip across which coloured bands sweep for as long as it is there. */
export function ProgressBar({ height = 8, duration = 2000, style }: ProgressBarProps) {
  const [width, setWidth] = useState(0)
  const isStill = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))

  useEffect(() => {
    if (isStill) {
      progress.setValue(0.5)
      return
    }
    const sweep = Animated.timing(progress, {
      toValue: 1,
      duration,
      useNativeDriver: nativeDriver,
      isInteraction: false,
    })
    const sweeps = Animated.loop(sweep)
    sweeps.start()
    return () => sweeps.stop()
  }, [progress, duration, isStill])

  /** They come in one behind the other, fan out over the strip and leave to the right. */
  const placeOf = (band: number) =>
    progress.interpolate({
      inputRange: [0, 0.5, 1],
      outputRange: [-width, width - (width * band) / BANDS.length, width],
    })

  return (
    <View
      {...decorative}
      onLayout={event => setWidth(event.nativeEvent.layout.width)}
      style={[styles.strip, { height: scale(height) }, style]}
    >
      {width > 0 &&
        BANDS.map((backgroundColor, index) => (
          <Animated.View
            key={backgroundColor}
            style={[
              styles.band,
              {
                width: width / 2,
                backgroundColor,
                transform: [{ translateX: placeOf(index + 1) }],
              },
            ]}
          />
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    width: '100%',
    overflow: 'hidden',
    borderRadius: scale(4),
    backgroundColor: PALETTE.BLUE_10,
  },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0, borderRadius: scale(4) },
})
