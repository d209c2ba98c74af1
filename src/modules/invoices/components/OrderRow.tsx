import { PALETTE } from '@ldg/loomwright-shared'
import { useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { CIRCLE } from '@/components/rows/RowWithCircle'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { useTranslate } from '@/i18n/useTranslate'
import type { OrderRoutes } from '@/navigation/routes'
import { getListDisplayDate } from '@/utils/dates'
import { getFirstLetter } from '@/utils/texts'
import type { Order } from '../store/records'
import { SaleRow } from './SaleRow'

type OrderRowProps = { data: Order; isSelected: boolean; onSelect: (order: Order) => void }

export function OrderRow({ data: order, isSelected, onSelect }: OrderRowProps) {
  const { navigate } = useNavigation<NativeStackNavigationProp<OrderRoutes>>()
  const translate = useTranslate()
  const colors = useOldThemedColors()
  const { customer, amount, currency, number, orderDate } = order
  const select = () => onSelect(order)
  return (
    <SaleRow
      name={customer?.name}
      amount={amount}
      currency={currency}
      number={`${translate('ORDER_NUMBER')} ${number}`}
      date={`${translate('LABEL_DATE')}: ${getListDisplayDate(orderDate)}`}
      isSelected={isSelected}
      // The order is read by its screen, which has to know how that ends.
      onPress={() => navigate('OrderScreen', { id: order.id })}
      onLongPress={select}
      circle={
        <Touchable
          role="checkbox"
          aria-checked={isSelected}
          accessibilityLabel={`${translate('ORDER')} ${number}`}
          onPress={select}
          style={[
            styles.circle,
            { backgroundColor: isSelected ? PALETTE.WHITE : colors.icon_background },
          ]}
        >
          {isSelected ? (
            <Icon iconSet="MaterialIcons" name="check" size={28} color={colors.error} />
          ) : (
            <Text style={[styles.letter, { color: colors.invoice.icon }]}>
              {getFirstLetter(customer?.name)?.toLocaleUpperCase()}
            </Text>
          )}
        </Touchable>
      }
    />
  )
}

const styles = StyleSheet.create({
  circle: circle(CIRCLE),
  letter: { fontSize: Mixins.scale(28) },
})
