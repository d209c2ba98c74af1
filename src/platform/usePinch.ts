import { useRef, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'

/** How often the distance of the fingers has to double for the whole way. */
const DOUBLINGS = 4

function distance({ nativeEvent }: GestureResponderEvent) {
  // A browser's list of touches is no array.
  const [first, second] = Array.from(nativeEvent.touches)
  return first && second && Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY)
}

/** How far two fingers have enlarged something, from 0 to 1, and what its view needs for it. */
export function usePinch() {
  const [zoom, setZoom] = useState(0)
  const start = useRef<{ distance: number; zoom: number }>(undefined)
  const handlers = {
    onTouchMove: (event: GestureResponderEvent) => {
      const current = distance(event)
      if (!current) return
      start.current ??= { distance: current, zoom }
      const doublings = Math.log2(current / start.current.distance)
      setZoom(Math.min(1, Math.max(0, start.current.zoom + doublings / DOUBLINGS)))
    },
    onTouchEndCapture: () => {
      start.current = undefined
    },
  }
  return [zoom, handlers] as const
}
