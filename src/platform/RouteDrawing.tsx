import { useState } from 'react'
import { type ColorValue, type LayoutRectangle, StyleSheet, View } from 'react-native'
import { G, Path, Svg } from '@/design-system/vector'

type Place = { latitude: number; longitude: number }

export type RouteMapProps = {
  markers: (Place & { key: string; color: string })[]
  /** Along the roads. */
  line: Place[]
  height: number
  backgroundColor: ColorValue
}

/** In points, between the outermost markers and the edges. */
export const MARGIN = 50
export const LINE = { width: 4, color: '#009C9B' }

/** In a square of 24, with its tip at 12, 22. */
export const PIN = 'M12 2C8.1 2 5 5.1 5 9c0 5.2 7 13 7 13s7-7.8 7-13c0-3.9-3.1-7-7-7z'
export const PIN_SIZE = 32

/** As on most maps, in units of the world's width. */
const flatten = ({ latitude, longitude }: Place) => ({
  x: longitude / 360,
  y: -Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI),
})

/** A single place is shown with the streets around it. */
const LARGEST_SCALE = 2 ** 25

/** Between the margins. A page that is covered has no size, which would give no scale. */
const roomOf = (length: number) => Math.max(1, length - 2 * MARGIN)

/** Shows all the places, and gives where each other one lies then. */
function fit(places: Place[], { width, height }: LayoutRectangle) {
  const points = places.map(flatten)
  const [left, right, top, bottom] = [
    Math.min(...points.map(({ x }) => x)),
    Math.max(...points.map(({ x }) => x)),
    Math.min(...points.map(({ y }) => y)),
    Math.max(...points.map(({ y }) => y)),
  ]
  const scale = Math.min(
    roomOf(width) / (right - left),
    roomOf(height) / (bottom - top),
    LARGEST_SCALE,
  )
  return (place: Place) => {
    const { x, y } = flatten(place)
    return {
      x: width / 2 + (x - (left + right) / 2) * scale,
      y: height / 2 + (y - (top + bottom) / 2) * scale,
    }
  }
}

/** A route without a map below it, for where there is none. */
export function RouteDrawing({ markers, line, height, backgroundColor }: RouteMapProps) {
  const [area, setArea] = useState<LayoutRectangle>()
  return (
    <View
      testID="route-map"
      onLayout={({ nativeEvent }) => setArea(nativeEvent.layout)}
      style={[styles.area, { height, backgroundColor }]}
    >
      {area && markers.length > 0 && <Route markers={markers} line={line} area={area} />}
    </View>
  )
}

type RouteProps = Pick<RouteMapProps, 'markers' | 'line'> & { area: LayoutRectangle }

function Route({ markers, line, area }: RouteProps) {
  const placeOf = fit(markers, area)
  const points = line.map(placeOf).map(({ x, y }) => `${x} ${y}`)
  const size = PIN_SIZE / 24
  return (
    <Svg width={area.width} height={area.height} viewBox={`0 0 ${area.width} ${area.height}`}>
      {points.length > 0 && (
        <Path d={`M${points.join('L')}`} fill="none" stroke={LINE.color} strokeWidth={LINE.width} />
      )}
      {markers.map(({ key, color, ...place }) => {
        const { x, y } = placeOf(place)
        return (
          <G key={key} transform={`translate(${x - 12 * size} ${y - 22 * size}) scale(${size})`}>
            <Path d={PIN} fill={color} stroke="black" />
          </G>
        )
      })}
    </Svg>
  )
}

const styles = StyleSheet.create({ area: { overflow: 'hidden' } })
