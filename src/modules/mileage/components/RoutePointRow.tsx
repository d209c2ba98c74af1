import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { RoutePointType } from '../store/enums'
import type { RoutePoint } from '../store/records'
import { Connector } from './Connector'

const { Destination, IntermediateDestination } = RoutePointType

type RoutePointRowProps = {
  routePoint: RoutePoint
  /** The lines that this one stands among. */
  routePoints?: RoutePoint[]
  isLastPoint?: boolean
  /** Some points are left out, and arrows say so. */
  isMultipleIcons?: boolean
}

function glyphOf({ routePoint, routePoints = [], isMultipleIcons }: RoutePointRowProps) {
  const { type } = routePoint
  if (type !== Destination && type !== IntermediateDestination) return 'circle-small'
  const isThereAndBack = routePoints.some(point => point.type === Destination)
  const isArrow = type === Destination || (routePoints.length > 2 && !isThereAndBack)
  return isMultipleIcons && isArrow ? 'arrow-down' : 'map-marker'
}

/** One point of a way that is only looked at. */
export function RoutePointRow(props: RoutePointRowProps) {
  const { icon, text } = useOldThemedColors()
  return (
    <View>
      <View style={styles.line}>
        <Icon
          iconSet="MaterialCommunityIcons"
          name={glyphOf(props)}
          size={Base.sizes.icon_small}
          color={icon}
        />
        <Text numberOfLines={1} style={[styles.text, { color: text }]}>
          {props.routePoint.description}
        </Text>
      </View>
      {!props.isLastPoint && <Connector />}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  text: { flex: 1, fontSize: Base.fonts.s },
})
