import type { AnimationItem } from 'lottie-web'
import { type ComponentRef, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { afterFirstScreen } from '@/platform/firstScreen'
import { useReducedMotion } from '../hooks/useReducedMotion'
import type { VectorAnimationProps } from './VectorAnimation'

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
  const container = useRef<ComponentRef<typeof View>>(null)
  const player = useRef<AnimationItem>(null)
  // What was asked for before the player had come.
  const isWanted = useRef(false)
  const isStill = useReducedMotion() && !isCalm

  const play = () => {
    isWanted.current = true
    const current = player.current
    if (!current) return
    if (isStill) {
      current.goToAndStop(source.op - 1, true)
      onFinish?.()
    } else {
      current.goToAndPlay(0, true)
    }
  }
  const reset = () => {
    isWanted.current = false
    player.current?.goToAndStop(0, true)
  }
  useImperativeHandle(ref, () => ({ play, reset }))

  const loaded = useEffectEvent(() => {
    if (autoPlay || isWanted.current) play()
  })
  const finished = useEffectEvent(() => onFinish?.())

  useEffect(() => {
    let isGone = false
    const load = async () => {
      // The player must not hold up the first screen.
      await afterFirstScreen()
      const { default: lottie } = await import('lottie-web/build/player/lottie_light')
      if (isGone) return
      player.current = lottie.loadAnimation({
        container: container.current as unknown as Element,
        renderer: 'svg',
        loop: loop && !isStill,
        autoplay: false,
        // The player writes into its data.
        animationData: structuredClone(source),
      })
      player.current.addEventListener('complete', finished)
      loaded()
    }
    void load()
    return () => {
      isGone = true
      player.current?.destroy()
      player.current = null
    }
  }, [source, loop, isStill])

  return <View ref={container} aria-hidden style={style} testID={testID} />
}
