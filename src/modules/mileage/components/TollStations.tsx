import { Fragment } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { formatNumber } from '@/utils/numbers'
import type { TollStation } from '../store/records'
import { Connector } from './Connector'
import { useTrip } from './useTrip'

const priceOf = ({ prices }: TollStation) => {
  const [price] = prices ?? []
  return price?.rushHoursToll?.price || price?.price
}

/** The toll stations on the way, in their order. */
export function TollStations({ style }: { style?: StyleProp<ViewStyle> }) {
  const { tollStations } = useTrip()
  const { icon, text } = useOldThemedColors()
  return (
    <View style={style}>
      {tollStations?.map((station, index) => (
        <Fragment key={station.distance}>
          {index > 0 && <Connector />}
          <View style={styles.line}>
            <Icon
              iconSet="MaterialCommunityIcons"
              name="flag"
              size={Base.sizes.icon_small}
              color={icon}
            />
            <Text numberOfLines={1} style={[styles.text, { color: text }]}>
              {`${station.name} : ${formatNumber(priceOf(station))}`}
            </Text>
          </View>
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  text: { flex: 1, fontSize: Base.fonts.s },
})
