import { scale } from '@ldg/loomwright-shared'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { RouteMap } from '@/platform/RouteMap'
import { RoutePointType } from '../store/enums'
import { isPlaced } from '../store/routePoints'
import { useTrip } from './useTrip'

/** Where the trip goes. */
export function Map() {
  const { background_light } = useOldThemedColors()
  const { routePoints, direction = [] } = useTrip()
  const markers = routePoints.values.filter(isPlaced).map(({ key, latitude, longitude, type }) => ({
    key,
    latitude,
    longitude,
    color: type === RoutePointType.Stop ? '#FCE6AF' : '#EC8658',
  }))
  return (
    <RouteMap
      markers={markers}
      line={direction}
      height={scale(400)}
      backgroundColor={background_light}
    />
  )
}
