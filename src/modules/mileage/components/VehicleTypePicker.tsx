import type { StyleProp, ViewStyle } from 'react-native'
import { SingleSelect } from '@/components/inputs/SingleSelect'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { VehicleType } from '../store/enums'
import { getVehicleLabelKey, renderVehicleIcon } from './vehicles'

type VehicleTypePickerProps = {
  selectedVehicle: VehicleType
  onChangeVehicle: (vehicle: VehicleType) => void
  isReadOnly?: boolean
  style?: StyleProp<ViewStyle>
}

export function VehicleTypePicker({
  selectedVehicle,
  onChangeVehicle,
  isReadOnly = false,
  style,
}: VehicleTypePickerProps) {
  const translate = useTranslate()
  return (
    <SingleSelect
      titleKey={TEXT.CAR_TYPE}
      data={Object.values(VehicleType)}
      selected={selectedVehicle}
      compareFunction={(vehicle, selected) => vehicle === selected}
      labelExtractor={vehicle => translate(getVehicleLabelKey(vehicle))}
      iconExtractor={vehicle => renderVehicleIcon(vehicle, 'black', Base.sizes.icon)}
      isReadOnly={isReadOnly}
      onSelect={onChangeVehicle}
      style={style}
    />
  )
}
