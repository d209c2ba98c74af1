import { askFirst } from '@/api/askFirst'
import { LineRow } from '@/components/rows/LineRow'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { formatNumber } from '@/utils/numbers'
import { money } from '../money'
import { productLabel } from '../productNames'
import type { Currency, OrderLine } from '../store/records'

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
  currency,
  isPrioritizeAmountsIncludingVat = true,
  onOpen,
  onRemoveOrderLine,
}: OrderLineRowProps) {
  const translate = useTranslate()
  const { product, description, count, discount, amountIncludingVatCurrency } = line
  const unitPrice = isPrioritizeAmountsIncludingVat
    ? line.unitPriceIncludingVatCurrency
    : line.unitPriceExcludingVatCurrency
  const off = discount ? ` |  ${translate('DISCOUNT_SHORT')} ${discount} %` : ''
  return (
    <LineRow
      name={product ? productLabel(product) : (description ?? '')}
      value={money(amountIncludingVatCurrency, currency)}
      detail={`${formatNumber(count, 1)} x ${formatNumber(unitPrice)} ${off}`}
      onPress={() => onOpen(line)}
      onDelete={
        onRemoveOrderLine &&
        (() => askFirst(TEXT.WARNING_CONFIRM_DELETE_ORDER_LINES, () => onRemoveOrderLine(index)))
      }
    />
  )
}
