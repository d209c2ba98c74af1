import { useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { nativeDriver } from '../nativeDriver'
import { Pressable, type PressableProps } from './Pressable'

type ShrinkPressableProps = PressableProps & { scaleToValue?: number }

const AnimatedPressable = Animated.createAnimatedComponent(Pressable)

/** A press target that shrinks a little while a finger is down. */
export function ShrinkPressable({
  scaleToValue = 0.9,
  style,
  children,
  ...props
}: ShrinkPressableProps) {
  const [scale] = useState(() => new Animated.Value(1))
  const [pressed, setPressed] = useState(false)

  const springTo = (toValue: number) =>
    Animated.spring(scale, {
      toValue,
      speed: 40,
      bounciness: 4,
      useNativeDriver: nativeDriver,
    }).start()

  return (
    <AnimatedPressable
      {...props}
      style={[typeof style === 'function' ? style({ pressed }) : style, { transform: [{ scale }] }]}
      onPressIn={() => {
        setPressed(true)
        springTo(scaleToValue)
      }}
      onPressOut={() => {
        setPressed(false)
        springTo(1)
      }}
    >
      {typeof children === 'function' ? children({ pressed }) : children}
      <View style={[styles.fullSize, { pointerEvents: pressed ? 'auto' : 'none' }]} />
    </AnimatedPressable>
  )
}

const styles = StyleSheet.create({
  // A finger near the edge still lies on the button while it is small. The view stays when the finger
  // leaves, because a browser drops the press when what lies under the finger goes away.
  fullSize: { position: 'absolute', top: '-10%', right: '-10%', bottom: '-10%', left: '-10%' },
})
