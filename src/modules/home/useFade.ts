import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { useReducedMotion } from '@/components/hooks/useReducedMotion'

/** Goes from 0 to 1 when something appears, and back when it disappears. */
export function useFade(isShown: boolean) {
  const isStill = useReducedMotion()
  const [value] = useState(() => new Animated.Value(Number(isShown)))
  const shown = useRef(isShown)
  useEffect(() => {
    if (shown.current === isShown) return
    shown.current = isShown
    const fade = Animated.timing(value, {
      toValue: Number(isShown),
      duration: isStill ? 0 : 200,
      // Heights follow it too, which a phone can't animate by itself.
      useNativeDriver: false,
    })
    fade.start()
  }, [isShown, isStill, value])
  return value
}
