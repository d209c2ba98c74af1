import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { downloadPDF } from '@/api/downloadPDF'
import { decorative } from '@/components/access/decorative'
import { useReading } from '@/components/hooks/useReading'
import { useServiceDocument } from '@/components/hooks/useServiceDocument'
import { FailedState } from '@/components/layout/FailedState'
import { AttachmentThumbnail } from '@/components/media/AttachmentThumbnail'
import { AttachmentModal } from '@/components/modals/AttachmentModal'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useScript } from '@/navigation/fetchAhead'
import type { InvoiceListRoutes } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { fetchPdfReader } from '@/platform/pdfReader'
import { useAppSelector } from '@/store/hooks'
import { getListDisplayDate } from '@/utils/dates'
import { InvoiceStatus } from '../components/InvoiceStatus'
import { InvoiceSummary } from '../components/InvoiceSummary'
import { InvoiceTabs } from '../components/InvoiceTabs'
import { money } from '../money'
import { InvoiceActions } from '../store/invoiceActions'
import { selectInvoiceById } from '../store/invoicesSelectors'
import type { Invoice } from '../store/records'

/** One invoice or credit note, as it was sent. */
export function InvoiceScreen() {
  const { id } = useRoute<RouteProp<InvoiceListRoutes, 'InvoiceScreen'>>().params
  const translate = useTranslate()
  const { background } = useThemedColors()
  const { primary } = useOldThemedColors()
  const { isReading, hasFailed, read } = useReading(() => InvoiceActions.requestInvoice(id))
  const invoice = useAppSelector(selectInvoiceById(id))
  useScript(fetchPdfReader)
  // After a failure it may stand there as it was read before; one that was just sent has no lines yet.
  const isRead = !hasFailed || invoice?.orders?.every(({ orderLines }) => orderLines)
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header
        title={`${translate(invoice?.isCreditNote ? 'CREDIT_NOTE' : 'INVOICE_NUMBER')} ${invoice?.invoiceNumber ?? ''}`}
      />
      {invoice && (
        <InvoiceSummary
          picture="invoice"
          name={invoice.customer?.name}
          amount={money(invoice.amountCurrency, invoice.currency)}
          date={getListDisplayDate(invoice.invoiceDate)}
          dueDate={getListDisplayDate(invoice.invoiceDueDate)}
          status={<InvoiceStatus amountOutstanding={invoice.amountOutstanding} />}
          thumbnail={<InvoicePdf invoice={invoice} />}
        />
      )}
      {isReading && (
        <ActivityIndicator {...decorative} size="large" color={primary} style={styles.screen} />
      )}
      {!isReading && !isRead && <FailedState onRefresh={read} />}
      {!isReading && invoice && isRead && <InvoiceTabs invoice={invoice} />}
    </View>
  )
}

/** The document: a small picture that opens it. */
function InvoicePdf({ invoice: { id, invoiceNumber } }: { invoice: Invoice }) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const path = `invoice/${id}/pdf`
  const document = useServiceDocument(path)
  const [isOpen, setOpen] = useState(false)
  const [isDownloading, setDownloading] = useState(false)
  const name = `${translate('INVOICE')}_${invoiceNumber}`

  const downloadInvoice = async () => {
    setDownloading(true)
    await downloadPDF(path, name, translate('INVOICE_DOWNLOADED_PDF_DESCRIPTION'), language)
    setDownloading(false)
  }
  const askAndDownload = () =>
    alert(translate('INVOICE_PDF_DOWNLOAD_TITLE'), translate('INVOICE_PDF_DOWNLOAD_MESSAGE'), [
      { text: translate('BUTTON_CANCEL'), style: 'cancel' },
      { text: translate('BUTTON_YES'), onPress: () => void downloadInvoice() },
    ])
  return (
    <>
      <AttachmentThumbnail
        uri={document.source}
        isDownloading={isDownloading}
        onPress={() => setOpen(true)}
      />
      <AttachmentModal
        testID="invoice-attachment-modal"
        visible={isOpen}
        title={`${name}.pdf`}
        {...document}
        noAttachmentTextKey={TEXT.NO_ATTACHMENTS}
        onRequestClose={() => setOpen(false)}
        download={askAndDownload}
      />
    </>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
