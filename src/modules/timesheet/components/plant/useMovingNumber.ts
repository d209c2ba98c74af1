import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useReducedMotion } from '@/components/hooks/useReducedMotion'

/** A number that moves to each new value, for drawings that can't be animated by themselves. */
export function useMovingNumber(value: number, duration: number) {
  const isStill = useReducedMotion()
  const [shown, setShown] = useState(value)
  const from = useRef(value)

  useEffect(() => {
    const moving = new Animated.Value(from.current)
    moving.addListener(state => {
      from.current = state.value
      setShown(state.value)
    })
    const run = Animated.timing(moving, {
      toValue: value,
      duration: isStill ? 0 : duration,
      useNativeDriver: false,
    })
    run.start()
    return () => run.stop()
  }, [value, duration, isStill])

  return shown
}
