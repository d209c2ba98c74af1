import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { Text } from '@/components/layout/Text'
import { Row } from '@/components/rows/Row'
import { SwipeRow } from '@/components/rows/SwipeRow'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { formatNumber } from '@/utils/numbers'
import { productLabel } from '../productNames'
import { type Currency, NOK, type OrderLine } from '../store/records'

type OrderLineRowProps = {
  data: OrderLine
  index: number
  currency?: Currency
  /** Shows the unit price with VAT. */
  isPrioritizeAmountsIncludingVat?: boolean
  onOpen: (line: OrderLine) => void
  /** Lets the row be swiped open, to delete the line. */
  onRemoveOrderLine?: (index: number) => void
}

export function OrderLineRow({
  data: line,
  index,
  currency = NOK,
  isPrioritizeAmountsIncludingVat = true,
  onOpen,
  onRemoveOrderLine,
}: OrderLineRowProps) {
  const translate = useTranslate()
  const { text } = useOldThemedColors()
  const { product, description, count, discount, amountIncludingVatCurrency } = line
  const unitPrice = isPrioritizeAmountsIncludingVat
    ? line.unitPriceIncludingVatCurrency
    : line.unitPriceExcludingVatCurrency
  const off = discount ? ` |  ${translate('DISCOUNT_SHORT')} ${discount} %` : ''
  const name = product ? productLabel(product) : (description ?? '')
  const row = (
    <Row onPress={() => onOpen(line)} style={styles.row}>
      <View style={styles.first}>
        <Text numberOfLines={1} style={[styles.name, { color: text }]}>
          {name}
        </Text>
        <Text style={[styles.amount, { color: text }]}>
          {`${currency.code} ${formatNumber(amountIncludingVatCurrency)}`}
        </Text>
      </View>
      <Text style={[styles.detail, { color: text }]}>
        {`${formatNumber(count, 1)} x ${formatNumber(unitPrice)} ${off}`}
      </Text>
    </Row>
  )
  if (!onRemoveOrderLine) return row
  const remove = () =>
    askFirst(TEXT.WARNING_CONFIRM_DELETE_ORDER_LINES, () => onRemoveOrderLine(index))
  return (
    // As wide as the row, which hides the button behind it.
    <View style={styles.swipe}>
      <SwipeRow
        actions={[
          { label: `${translate('BUTTON_DELETE')}, ${name}`, icon: 'DeleteIcon', onPress: remove },
        ]}
      >
        {row}
      </SwipeRow>
    </View>
  )
}

const styles = StyleSheet.create({
  swipe: { marginHorizontal: Base.spacing.md },
  row: {
    flexDirection: 'column',
    alignItems: 'stretch',
    rowGap: Base.spacing.xxs,
    padding: Base.spacing.sm,
  },
  first: { flexDirection: 'row', columnGap: Base.spacing.xs },
  name: { flex: 1, fontSize: Base.fonts.s, fontWeight: '500' },
  amount: { fontSize: Base.fonts.s },
  detail: { fontSize: Base.fonts.xs },
})
