import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useReducedMotion } from '../hooks/useReducedMotion'
import { type MotionFrames, MOTIONS } from './motions'

export type MotionProps = {
  kind: keyof typeof MOTIONS
  /** Milliseconds. */
  delay?: number
  /** Of an entrance; an endless motion has no end. */
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A view that moves when it appears. What it moves lies in its place from the start. */
export function Motion({ kind, delay = 0, onEnd, style, children }: MotionProps) {
  const isStill = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(0))
  const frames: MotionFrames = MOTIONS[kind]
  const { duration, isEndless = false } = frames

  const end = useEffectEvent(() => onEnd?.())
  useEffect(() => {
    const once = Animated.timing(progress, {
      toValue: 1,
      duration: isStill ? 0 : duration,
      delay: isStill ? 0 : delay,
      easing: isEndless ? time => time : time => time ** 3,
      useNativeDriver: true,
    })
    const run = isEndless && !isStill ? Animated.loop(once) : once
    run.start(({ finished }) => {
      if (finished) end()
    })
    return () => run.stop()
  }, [progress, duration, isEndless, delay, isStill])

  return <Animated.View style={[style, lookAt(progress, frames)]}>{children}</Animated.View>
}

function lookAt(
  progress: Animated.Value,
  { at, opacity, translateX, translateY, scale, rotateX }: MotionFrames,
) {
  const run = <Output extends number | string>(outputRange: Output[]) =>
    progress.interpolate<Output>({ inputRange: at, outputRange })
  return {
    ...(opacity && { opacity: run(opacity) }),
    transform: [
      ...(translateX ? [{ translateX: run(translateX) }] : []),
      ...(translateY ? [{ translateY: run(translateY) }] : []),
      ...(scale ? [{ scale: run(scale) }] : []),
      ...(rotateX ? [{ rotateX: run(rotateX.map(degrees => `${degrees}deg`)) }] : []),
    ],
  }
}
