import type { ColorValue } from 'react-native'
import { Icon } from '@/components/media/Icon'
import type { TextKey } from '@/i18n/texts'
import { VehicleType } from '../store/enums'

const LOOKS: Record<VehicleType, [label: TextKey, glyph: string]> = {
  [VehicleType.NotSet]: ['VEHICLE_NOT_SET', 'car-outline'],
  [VehicleType.CarElectric]: ['CAR_ELECTRIC', 'car-electric'],
  [VehicleType.CarHybrid]: ['CAR_HYBRID', 'car'],
  [VehicleType.CarGasoline]: ['CAR_GASOLINE', 'car'],
  [VehicleType.CarDiesel]: ['CAR_DIESEL', 'car-side'],
  [VehicleType.TruckEuroV]: ['TRUCK_EURO_V', 'truck-outline'],
  [VehicleType.TruckEuroVI]: ['TRUCK_EURO_VI', 'truck'],
}

/** A stored trip may have been driven with something else. */
const looksOf = (vehicle: VehicleType) => LOOKS[vehicle] ?? LOOKS[VehicleType.NotSet]

export const getVehicleLabelKey = (vehicle: VehicleType) => looksOf(vehicle)[0]

export const renderVehicleIcon = (vehicle: VehicleType, color: ColorValue, size: number) => (
  <Icon iconSet="MaterialCommunityIcons" name={looksOf(vehicle)[1]} size={size} color={color} />
)
