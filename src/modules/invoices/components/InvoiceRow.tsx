import { useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'
import { StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { CIRCLE } from '@/components/rows/RowWithCircle'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { useTranslate } from '@/i18n/useTranslate'
import type { InvoiceListRoutes } from '@/navigation/routes'
import { getListDisplayDate } from '@/utils/dates'
import { getFirstLetter } from '@/utils/texts'
import { type Invoice, PostingType } from '../store/records'
import { SaleRow } from './SaleRow'

type InvoiceRowProps = {
  data: Invoice
  /** The row stands among the unpaid ones. */
  isUnpaid: boolean
}

/** When the first payment came. */
const paidDateOf = ({ postings }: Invoice) =>
  postings?.find(({ type }) => type !== PostingType.OUTGOING_INVOICE_CUSTOMER_POSTING)?.date

export function InvoiceRow({ data: invoice, isUnpaid }: InvoiceRowProps) {
  const { navigate } = useNavigation<NativeStackNavigationProp<InvoiceListRoutes>>()
  const translate = useTranslate()
  const today = useToday()
  const { id, customer, invoiceNumber, amountCurrency, currency, invoiceDueDate } = invoice
  const paidDate = isUnpaid ? paidDateOf(invoice) : undefined
  const isOverdue = isUnpaid && !paidDate && today > invoiceDueDate
  return (
    <SaleRow
      name={customer?.name}
      amount={amountCurrency}
      currency={currency}
      number={`${translate('INVOICE_NUMBER')} ${invoiceNumber}`}
      date={
        paidDate
          ? `${translate('PAID')}: ${paidDate}`
          : `${translate('LABEL_DUE_DATE')}: ${getListDisplayDate(invoiceDueDate)}`
      }
      isOverdue={isOverdue}
      onPress={() => navigate('InvoiceScreen', { id })}
      circle={<InvoiceIcon title={customer?.name} />}
    />
  )
}

export function InvoiceIcon({ title }: { title?: string }) {
  const { icon_background: backgroundColor, invoice } = useOldThemedColors()
  const letter = getFirstLetter(title)
  return (
    <View style={[styles.circle, { backgroundColor }]}>
      {letter ? (
        <Text style={[styles.letter, { color: invoice.icon }]}>{letter}</Text>
      ) : (
        <Icon iconSet="MaterialCommunityIcons" name="bank" size={28} color={invoice.icon} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    ...circle(CIRCLE),
    pointerEvents: 'none',
  },
  letter: { fontSize: Mixins.scale(28) },
})
