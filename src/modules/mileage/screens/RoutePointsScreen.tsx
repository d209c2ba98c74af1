import { useThemedColors } from '@ldg/loomwright-shared'
import type { ComponentRef } from 'react'
import { type ScrollView, StyleSheet } from 'react-native'
import { useAnimatedRef } from 'react-native-reanimated'
import { DateAndTimePicker } from '@/components/inputs/DateAndTimePicker'
import { TextInput } from '@/components/inputs/TextInput'
import { KeyboardScrollView } from '@/components/layout/KeyboardScrollView'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { Favourites } from '../components/Favourites'
import { InformationRow } from '../components/InformationRow'
import { RoundTripSwitch } from '../components/RoundTripSwitch'
import { RoutePointsInputList } from '../components/RoutePointsInputList'
import { useCurrentPosition } from '../components/useCurrentPosition'
import { useTrip } from '../components/useTrip'
import { useTripLookups } from '../components/useTripLookups'
import { selectIsLoadingTripData } from '../store/mileageSelectors'
import { mileageActions } from '../store/mileageSlice'

/** The first step of a trip: where it went, when, and how far. */
export function RoutePointsScreen() {
  const dispatch = useAppDispatch()
  const { background } = useThemedColors()
  const trip = useTrip()
  const isLoading = useAppSelector(selectIsLoadingTripData)
  const isReadOnly = useAppSelector(selectIsReadOnly) || trip.isReadOnly
  const scrollable = useAnimatedRef<ComponentRef<typeof ScrollView>>()
  useTripLookups()
  useCurrentPosition()

  return (
    <KeyboardScrollView
      ref={scrollable}
      showsVerticalScrollIndicator={false}
      style={{ backgroundColor: background }}
      contentContainerStyle={styles.step}
    >
      <RoutePointsInputList isReadOnly={isReadOnly} scrollable={scrollable} />
      <RoundTripSwitch isReadOnly={isReadOnly} />
      {!isReadOnly && <Favourites />}
      {!trip.travelFields.selectedTravelId && (
        <TextInput
          labelKey={TEXT.PURPOSE}
          value={trip.purpose ?? ''}
          onChangeText={purpose => dispatch(mileageActions.setPurpose(purpose))}
          readOnly={isReadOnly}
        />
      )}
      <DateAndTimePicker
        testID="date-input"
        mode="date"
        date={trip.date}
        hasDateChosen={!!trip.date}
        isReadOnly={isReadOnly}
        onChangeDate={({ date }) => dispatch(mileageActions.setDate(date))}
      />
      <InformationRow
        labelKey="MILEAGE_DISTANCE"
        unitKey="KM"
        value={trip.distance}
        isLoading={isLoading}
        editable={!isReadOnly}
        onValueChange={distance => dispatch(mileageActions.setDistance(distance))}
      />
    </KeyboardScrollView>
  )
}

const styles = StyleSheet.create({ step: { padding: Base.spacing.md, rowGap: Base.spacing.sm } })
