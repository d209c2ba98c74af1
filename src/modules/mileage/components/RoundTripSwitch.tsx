import { SegmentedButton } from '@ldg/loomwright-shared'
import type { StyleProp, ViewStyle } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppDispatch } from '@/store/hooks'
import { mileageActions } from '../store/mileageSlice'
import { useTrip } from './useTrip'

type RoundTripSwitchProps = { isReadOnly?: boolean; style?: StyleProp<ViewStyle> }

export function RoundTripSwitch({ isReadOnly = false, style }: RoundTripSwitchProps) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const { isRoundTrip } = useTrip().routePoints
  return (
    <SegmentedButton
      options={[
        { label: translate('ONE_WAY'), value: false, testID: 'one-way' },
        { label: translate('TUR_RETUR'), value: true, testID: 'round-trip' },
      ]}
      selectedValue={isRoundTrip}
      onValueChange={value => dispatch(mileageActions.setIsRoundTrip(value))}
      disabled={isReadOnly}
      containerStyle={style}
    />
  )
}
