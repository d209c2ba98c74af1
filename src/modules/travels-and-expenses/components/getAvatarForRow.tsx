import { Icon, type IconKey, PALETTE, scale } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { circle } from '@/design-system/circle'

/** The kinds of lines that a report holds. */
export type TypeOfRow = 'cost' | 'mileage' | 'perDiem' | 'accommodation'

export const LINE_ICONS: Record<TypeOfRow, IconKey> = {
  cost: 'ReceiptLongIcon',
  mileage: 'DirectionsCarIcon',
  perDiem: 'RestaurantIcon',
  accommodation: 'HotelIcon',
}

export const getAvatarForRow = (kind: TypeOfRow) => (
  <View style={styles.circle}>
    <Icon iconType={LINE_ICONS[kind]} fill={PALETTE.GREY_100} />
  </View>
)

const SIZE = scale(40)

const styles = StyleSheet.create({
  circle: {
    ...circle(SIZE),
    backgroundColor: PALETTE.SOFT_TURQOISE,
  },
})
