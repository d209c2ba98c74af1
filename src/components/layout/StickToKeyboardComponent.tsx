import { type ReactNode, useEffect, useState } from 'react'
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { useKeyboard } from '../hooks/useKeyboard'
import { Base } from '../theme'

type StickToKeyboardComponentProps = {
  children?: ReactNode
  /** "bottom" stands on the keyboard, anything else in the middle of the room above it. */
  position?: string
}

type Heights = { keyboard: number; container: number; content: number }

/** How far the content stands above the container's bottom. */
export function distanceFromBottom({ keyboard, container, content }: Heights, position: string) {
  if (container < keyboard + content) return container - content
  return position === 'bottom' ? keyboard : (container - content + keyboard) / 2
}

/** Keeps its content above the on-screen keyboard. */
export function StickToKeyboardComponent({
  children,
  position = 'bottom',
}: StickToKeyboardComponentProps) {
  const [, , keyboard] = useKeyboard()
  const [container, setContainer] = useState(0)
  const [content, setContent] = useState(0)
  const bottom = distanceFromBottom({ keyboard, container, content }, position)
  const [distance] = useState(() => new Animated.Value(bottom))

  useEffect(() => {
    Animated.spring(distance, { toValue: bottom, useNativeDriver: false }).start()
  }, [bottom, distance])

  return (
    <View pointerEvents="box-none" style={styles.container} onLayout={storeHeight(setContainer)}>
      <Animated.View
        style={[styles.content, { bottom: distance }]}
        onLayout={storeHeight(setContent)}
      >
        {children}
      </Animated.View>
    </View>
  )
}

const storeHeight = (store: (height: number) => void) => (event: LayoutChangeEvent) =>
  store(Math.round(event.nativeEvent.layout.height))

const styles = StyleSheet.create({
  container: { width: Base.dimensions.fullWidth, height: '100%' },
  content: {
    position: 'absolute',
    width: '100%',
    paddingTop: Base.spacing.md,
    paddingBottom: Base.spacing.xl,
    paddingHorizontal: Base.spacing.lg,
  },
})
