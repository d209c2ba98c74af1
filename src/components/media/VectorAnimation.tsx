import LottieView, { type AnimationObject } from 'lottie-react-native'
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useReducedMotion } from '../hooks/useReducedMotion'

export type VectorAnimationHandle = {
  /** Plays once from the first frame. */
  play: () => void
  /** Goes back to the first frame and stops there. */
  reset: () => void
}

export type VectorAnimationProps = {
  /** One of the table `Animation`. */
  source: AnimationObject
  autoPlay?: boolean
  loop?: boolean
  /** For what only lights up and dims: it also plays where the user asked for less motion. */
  isCalm?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
  /** A play has ended, not one that was reset halfway. */
  onFinish?: () => void
  ref?: Ref<VectorAnimationHandle>
}

/** Plays a vector animation, or goes straight to its last picture where the user asked for less motion. */
export function VectorAnimation({
  source,
  autoPlay = false,
  loop = false,
  isCalm = false,
  style,
  testID,
  onFinish,
  ref,
}: VectorAnimationProps) {
  const player = useRef<LottieView>(null)
  const isStill = useReducedMotion() && !isCalm

  const play = () =>
    isStill ? player.current?.play(source.op - 1, source.op) : player.current?.play()
  useImperativeHandle(ref, () => ({ play, reset: () => player.current?.reset() }))

  const start = useEffectEvent(play)
  useEffect(() => {
    if (autoPlay) start()
  }, [autoPlay, isStill, source])

  return (
    <LottieView
      ref={player}
      source={source}
      autoPlay={false}
      loop={loop && !isStill}
      style={style}
      testID={testID}
      onAnimationFinish={isCancelled => {
        if (!isCancelled) onFinish?.()
      }}
    />
  )
}
