import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import MapView, { Marker, Polyline, PROVIDER_GOOGLE } from 'react-native-maps'
import { config } from '@/config'
import { Path, Svg } from '@/design-system/vector'
import { LINE, MARGIN, PIN, PIN_SIZE, RouteDrawing, type RouteMapProps } from './RouteDrawing'

const EDGES = { top: MARGIN, left: MARGIN, bottom: MARGIN, right: MARGIN }
/** In milliseconds: a map that has just come into view doesn't move yet. */
const REST = 300

/** A route on the phone's map, which needs a key. */
export const RouteMap = (props: RouteMapProps) =>
  config.GOOGLE_PLACES_API_KEY ? <GoogleMap {...props} /> : <RouteDrawing {...props} />

function GoogleMap({ markers, line, height }: RouteMapProps) {
  const map = useRef<MapView>(null)
  const isFocused = useIsFocused()
  const [isReady, setReady] = useState(false)

  useEffect(() => {
    if (!isFocused || !isReady || !markers.length) return
    const timer = setTimeout(
      () => map.current?.fitToCoordinates(markers, { edgePadding: EDGES, animated: false }),
      REST,
    )
    return () => clearTimeout(timer)
  }, [isFocused, isReady, markers, line])

  return (
    <MapView
      ref={map}
      provider={PROVIDER_GOOGLE}
      onMapReady={() => setReady(true)}
      style={{ height }}
    >
      {markers.map(({ key, color, ...place }) => (
        <Marker key={key} coordinate={place} tracksViewChanges={false}>
          <Svg width={PIN_SIZE} height={PIN_SIZE} viewBox="0 0 24 24">
            <Path d={PIN} fill={color} stroke="black" />
          </Svg>
        </Marker>
      ))}
      {line.length > 0 && (
        <Polyline coordinates={line} strokeWidth={LINE.width} strokeColor={LINE.color} />
      )}
    </MapView>
  )
}
