import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { VehicleType } from '../store/enums'
import { selectIsLoadingTripData } from '../store/mileageSelectors'
import { isPlaced } from '../store/routePoints'
import { PassengerItem } from './PassengerItem'
import { RoutePointRow } from './RoutePointRow'
import { TollStations } from './TollStations'
import { useTrip } from './useTrip'
import { getVehicleLabelKey, renderVehicleIcon } from './vehicles'

/** Everything that was said of the trip. */
export function Summary() {
  const translate = useTranslate()
  const { background_light, icon, text } = useOldThemedColors()
  const trip = useTrip()
  const isLoading = useAppSelector(selectIsLoadingTripData)
  const { vehicleType, isHavingTrailer, isCompanyCar, passengers } = trip
  const { isHavingPassengers, selectedPassengers } = passengers
  const hasTolls = !isCompanyCar && trip.isIncludingTollCost && !!trip.tollStations?.length
  const hasVehicle = vehicleType !== VehicleType.NotSet
  const points = trip.routePoints.values.filter(isPlaced)

  const heading = (title: string) => <Text style={[styles.heading, { color: text }]}>{title}</Text>
  const detail = (drawing: ReactNode, label: TextKey) => (
    <View style={styles.line}>
      {drawing}
      <Text style={[styles.text, { color: text }]}>{translate(label)}</Text>
    </View>
  )
  const checked = (
    <Icon
      iconSet="MaterialCommunityIcons"
      name="check-circle-outline"
      size={Base.sizes.icon_small}
      color={icon}
    />
  )

  return (
    <View style={[styles.details, { backgroundColor: background_light }]}>
      <Text style={[styles.title, { color: text }]}>{translate('DETAILS')}</Text>
      {heading(translate('ROUTE_POINTS'))}
      <View>
        {points.map((point, index) => (
          <RoutePointRow
            key={point.key}
            routePoint={point}
            routePoints={points}
            isLastPoint={index === points.length - 1}
          />
        ))}
      </View>
      {hasTolls && (
        <>
          {heading(translate('TOLL_STATIONS'))}
          <TollStations />
        </>
      )}
      {heading(`Total ${isLoading ? '–' : trip.distance || 0} ${translate('KM')}`)}
      {(hasVehicle || isHavingTrailer || isCompanyCar) && (
        <>
          {heading(translate('DETAILS'))}
          {hasVehicle &&
            detail(
              renderVehicleIcon(vehicleType, icon, Base.sizes.icon_small),
              getVehicleLabelKey(vehicleType),
            )}
          {isHavingTrailer && detail(checked, 'TRAILER')}
          {isCompanyCar && detail(checked, 'COMPANY_CAR')}
        </>
      )}
      {isHavingPassengers && (
        <>
          {heading(`${translate('PASSENGERS')} ( ${selectedPassengers.length} )`)}
          <View>
            {selectedPassengers.map(passenger => (
              <PassengerItem
                key={String(passenger.id)}
                passenger={passenger}
                isReadOnly
                hideDeleteButton
              />
            ))}
          </View>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  details: { padding: Base.spacing.md, rowGap: Base.spacing.xs },
  title: { fontSize: Base.fonts.l, fontWeight: '500' },
  heading: { marginTop: Base.spacing.xs, fontSize: Base.fonts.m, fontWeight: '500' },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xs },
  text: { flex: 1, fontSize: Base.fonts.s },
})
