import { type ReactNode, useRef, useState } from 'react'
import { ActivityIndicator, type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { decorative } from '../access/decorative'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import type { PullToRefreshProps } from './PullToRefresh'

/** How far the content gives way to the spinner. */
const ROOM = 56
/** A finger that moves less than this may still be pressing something. */
const PULL_START = 10

type Finger = { x: number; y: number; isPulling?: boolean }

const fingerOf = ({ nativeEvent }: GestureResponderEvent): Finger | undefined => {
  const [touch] = Array.from(nativeEvent.touches as unknown as TouchList)
  return touch && { x: touch.clientX, y: touch.clientY }
}

/** The `refreshControl` of a scroll view, which is drawn inside of it. */
export function PullToRefresh({
  refreshing,
  onRefresh,
  children,
}: PullToRefreshProps & { children?: ReactNode }) {
  const { text } = useOldThemedColors()
  const start = useRef<Finger>(undefined)
  const [distance, setDistance] = useState(0)

  const begin = (event: GestureResponderEvent) => {
    const list = (event.currentTarget as unknown as HTMLElement).lastElementChild
    start.current = list?.scrollTop ? undefined : fingerOf(event)
  }
  const pull = (event: GestureResponderEvent) => {
    const finger = fingerOf(event)
    if (!start.current || !finger) return
    const down = finger.y - start.current.y
    const sideways = Math.abs(finger.x - start.current.x)
    if (Math.max(Math.abs(down), sideways) < PULL_START) return
    // Whoever moves sideways first turns the page.
    start.current.isPulling ??= sideways < down
    if (start.current.isPulling) setDistance(Math.max(0, Math.min((down - PULL_START) / 2, ROOM)))
  }
  const release = () => {
    start.current = undefined
    setDistance(0)
    if (distance === ROOM) void onRefresh?.()
  }

  return (
    <View
      onTouchStart={begin}
      onTouchMove={pull}
      onTouchEnd={release}
      onTouchCancel={release}
      style={styles.box}
    >
      <View style={[styles.room, { height: refreshing ? ROOM : distance }]}>
        <ActivityIndicator {...decorative} color={text} animating={refreshing || distance > 0} />
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  room: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
})
