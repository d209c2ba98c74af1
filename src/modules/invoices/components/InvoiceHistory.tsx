import { ScrollView, StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { getListDisplayDate } from '@/utils/dates'
import { money } from '../money'
import { type Invoice, PostingType } from '../store/records'

/** When the invoice was sent and paid, and what is left of it. */
export function InvoiceHistory({ invoice }: { invoice: Invoice }) {
  const translate = useTranslate()
  const { currency, postings = [], amountCurrencyOutstanding } = invoice
  return (
    <ScrollView>
      {postings.map(({ id, type, date, amountCurrency, currency: paidIn }) => (
        <HistoryRow
          key={id}
          texts={[
            getListDisplayDate(date),
            translate(type === PostingType.OUTGOING_INVOICE_CUSTOMER_POSTING ? 'INVOICED' : 'PAID'),
            money(amountCurrency, paidIn),
          ]}
        />
      ))}
      <HistoryRow
        isSum
        texts={[translate('BALANCE'), '', money(amountCurrencyOutstanding, currency)]}
      />
    </ScrollView>
  )
}

type HistoryRowProps = { texts: [string, string, string]; isSum?: boolean }

function HistoryRow({ texts: [first, middle, amount], isSum = false }: HistoryRowProps) {
  const { text: color, border } = useOldThemedColors()
  const text = [styles.text, { color }, isSum && styles.sum]
  return (
    <View style={[styles.row, { borderBottomColor: border }]}>
      <Text style={text}>{first}</Text>
      <Text style={[text, styles.middle]}>{middle}</Text>
      <Text style={text}>{amount}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    columnGap: Base.spacing.sm,
    padding: Base.spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { fontSize: Base.fonts.s },
  middle: { flex: 1 },
  sum: { fontWeight: '500' },
})
