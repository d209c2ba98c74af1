import { type ComponentRef, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { MotionProps } from './Motion'
import { type MotionFrames, MOTIONS } from './motions'

const framesOf = ({
  at,
  opacity,
  translateX,
  translateY,
  scale,
  rotateX,
}: MotionFrames): Keyframe[] =>
  at.map((offset, index) => ({
    offset,
    ...(opacity && { opacity: opacity[index] }),
    transform: [
      translateX && `translateX(${translateX[index]}px)`,
      translateY && `translateY(${translateY[index]}px)`,
      scale && `scale(${scale[index]})`,
      rotateX && `perspective(400px) rotateX(${rotateX[index]}deg)`,
    ]
      .filter(Boolean)
      .join(' '),
  }))

/** A view that moves when it appears. The browser moves it by itself, beside the page's script. */
export function Motion({ kind, delay = 0, onEnd, style, children }: MotionProps) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const end = useEffectEvent(() => onEnd?.())
  useLayoutEffect(() => {
    const frames: MotionFrames = MOTIONS[kind]
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches
    const node = view.current as unknown as HTMLElement
    const run = node.animate(framesOf(frames), {
      duration: isStill ? 0 : frames.duration,
      delay: isStill ? 0 : delay,
      iterations: frames.isEndless && !isStill ? Infinity : 1,
      easing: frames.isEndless ? 'linear' : 'cubic-bezier(0.55, 0.055, 0.675, 0.19)',
      fill: 'backwards',
    })
    run.onfinish = end
    return () => run.cancel()
  }, [kind, delay])

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}
