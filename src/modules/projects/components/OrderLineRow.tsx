import { askFirst } from '@/api/askFirst'
import { LineRow } from '@/components/rows/LineRow'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { productLabel } from '@/modules/invoices/productNames'
import type { OrderLine } from '@/modules/invoices/store/records'
import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { formatNumber } from '@/utils/numbers'
import { USER_ACCESS } from '../store/projectConstants'
import { getUserAccess } from '../store/projectSelectors'
import { useProject } from './useProject'

type OrderLineRowProps = {
  data: OrderLine
  isLoading: boolean
  onPress: (line: OrderLine) => void
  onDelete: (line: OrderLine) => void
}

/** Something that was used on the project. Once it has been invoiced, it stays as it is. */
export function OrderLineRow({ data: line, isLoading, onPress, onDelete }: OrderLineRowProps) {
  const translate = useTranslate()
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const { accessOrderLines } = useProject(getUserAccess)
  const { product, count, discount, isChargeable } = line
  const unit = product?.productUnit?.nameShort
  const quantity = formatNumber(count, 0, true) + (unit ? ` ${unit}` : '')
  const off = discount ? ` |  ${translate('DISCOUNT_SHORT')} ${discount} %` : ''
  return (
    <LineRow
      name={product ? productLabel(product) : (line.description ?? '')}
      value={isChargeable ? formatNumber(line.amountIncludingVatCurrency) : undefined}
      detail={
        isChargeable
          ? `${quantity} x ${formatNumber(line.unitPriceExcludingVatCurrency)} ${off}`
          : `x ${quantity}`
      }
      isLocked={!!line.invoice}
      isDisabled={
        isLoading || !!line.invoice || isReadOnly || accessOrderLines !== USER_ACCESS.WRITE
      }
      onPress={() => onPress(line)}
      onDelete={() => askFirst(TEXT.WARNING_CONFIRM_DELETE_ORDER_LINES, () => onDelete(line))}
    />
  )
}
