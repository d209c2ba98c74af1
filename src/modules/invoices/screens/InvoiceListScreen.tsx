import { Header, SegmentedButton, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useReading } from '@/components/hooks/useReading'
import { SearchHeader } from '@/components/inputs/SearchHeader'
import { FailedState } from '@/components/layout/FailedState'
import { FoundList } from '@/components/layout/FoundList'
import { Motion } from '@/components/layout/Motion'
import { Notice } from '@/components/layout/Notice'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { openTab } from '@/navigation/openTab'
import { useReopening } from '@/navigation/reopening'
import { useAppSelector } from '@/store/hooks'
import { searchHeld } from '@/utils/searchHeld'
import { InvoiceActionButton } from '../components/InvoiceActionButton'
import { InvoiceRow } from '../components/InvoiceRow'
import { InvoiceActions } from '../store/invoiceActions'
import { getInvoiceList, isLoadingInvoiceList } from '../store/invoicesSelectors'
import type { Invoice } from '../store/records'

const goHome = () => openTab('HomeTab', { screen: 'Home' })

/** The invoices of the last and the next year, unpaid or paid. */
export function InvoiceListScreen() {
  const translate = useTranslate()
  const { background } = useThemedColors()
  const invoices = useAppSelector(getInvoiceList)
  const isLoading = useAppSelector(isLoadingInvoiceList)
  const { isReading, hasFailed, read } = useReading(InvoiceActions.requestInvoiceList)
  useReopening(read)
  const [isUnpaid, setUnpaid] = useState(true)
  const [text, setText] = useState('')
  const screen = [styles.screen, { backgroundColor: background }]

  if (!invoices.length && !isReading && !isLoading) {
    return (
      <View style={screen}>
        {hasFailed && <Header title={translate('INVOICES')} onLeftPress={goHome} />}
        {hasFailed ? (
          <FailedState onRefresh={read} />
        ) : (
          <NoInvoices isUnpaid={isUnpaid} onRefresh={read} />
        )}
        {/* Somebody may have begun an order while the list was read: its form stays. */}
        <InvoiceActionButton isHidden />
      </View>
    )
  }

  const unpaid = invoices.filter(({ amountOutstanding }) => amountOutstanding !== 0)
  const paid = invoices.filter(({ amountOutstanding }) => amountOutstanding === 0)
  // While they are read for the first time, nobody knows how many there are.
  const countOf = (kept: Invoice[]) => (invoices.length ? ` (${kept.length})` : '')
  const found = searchHeld(isUnpaid ? unpaid : paid, text, {
    names: ({ customer }) => [customer?.name],
    figures: ({ invoiceNumber, invoiceDueDate, amountCurrency }) => [
      invoiceNumber,
      invoiceDueDate,
      amountCurrency,
    ],
  })
  return (
    <View style={screen}>
      <SearchHeader
        searched={isUnpaid ? 'unpaid' : 'paid'}
        header={
          <>
            <Header title={translate('INVOICES')} onLeftPress={goHome} />
            <SegmentedButton
              options={[
                { label: translate('UNPAID') + countOf(unpaid), value: true },
                { label: translate('PAID') + countOf(paid), value: false },
              ]}
              selectedValue={isUnpaid}
              onValueChange={value => {
                setUnpaid(value)
                setText('')
              }}
              containerStyle={styles.segments}
            />
          </>
        }
        onSearch={setText}
      />
      <FoundList
        items={found}
        searched={`${isUnpaid}${text}`}
        isLoading={isLoading || isReading}
        onRefresh={read}
        picture="empty_state_approval_vouchers"
        renderItem={invoice => <InvoiceRow data={invoice} isUnpaid={isUnpaid} />}
      />
      <InvoiceActionButton />
    </View>
  )
}

type NoInvoicesProps = { isUnpaid: boolean; onRefresh: () => void }

const NoInvoices = ({ isUnpaid, onRefresh }: NoInvoicesProps) => (
  <Motion kind="fadeIn" style={styles.screen}>
    {isUnpaid ? (
      <Notice
        picture="invoice_empty_state_2"
        title={TEXT.UNPAID_INVOICES_EMPTY_STATE_TITLE}
        text={TEXT.UNPAID_INVOICES_EMPTY_STATE_SUBTITLE}
        onRefresh={onRefresh}
      />
    ) : (
      <Notice
        picture="invoice_empty_state_3"
        title={TEXT.PAID_INVOICES_EMPTY_STATE_TITLE}
        text={TEXT.PAID_INVOICES_EMPTY_STATE_SUBTITLE}
        onRefresh={onRefresh}
      />
    )}
  </Motion>
)

const styles = StyleSheet.create({
  screen: { flex: 1 },
  segments: { marginHorizontal: SPACING.MD, marginTop: SPACING.XS },
})
