import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useReducedMotion } from '../hooks/useReducedMotion'
import { outOfReach } from '../overlay/outOfReach'

const DURATION = 500

/** Folds its content away and opens it again. While folded, the content isn't drawn at all. */
export function Fold({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const isStill = useReducedMotion()
  const [height, setHeight] = useState(0)
  const [progress] = useState(() => new Animated.Value(isOpen ? 1 : 0))
  // Where it rests; nothing while it moves.
  const [rest, setRest] = useState<boolean | undefined>(isOpen)
  if (rest !== undefined && rest !== isOpen) setRest(undefined)

  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: isStill ? 0 : DURATION,
      useNativeDriver: false,
    })
    run.start(({ finished }) => {
      if (finished) setRest(isOpen)
    })
    return () => run.stop()
  }, [isOpen, isStill, progress])

  if (rest === false) return null
  const isMoving = rest === undefined
  return (
    <Animated.View
      {...outOfReach(!isOpen)}
      style={isMoving && [styles.moving, { height: Animated.multiply(progress, height) }]}
    >
      <View
        style={isMoving && styles.measured}
        onLayout={event => setHeight(event.nativeEvent.layout.height)}
      >
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  moving: { overflow: 'hidden' },
  // As high as it wants to be, however little of it is seen.
  measured: { position: 'absolute', top: 0, left: 0, right: 0 },
})
