import { askFirst } from '@/api/askFirst'
import { useServiceDocument } from '@/components/hooks/useServiceDocument'
import { AttachmentModal } from '@/components/modals/AttachmentModal'
import { TEXT } from '@/i18n/texts'
import type { PayslipDocument } from './usePayslipDocuments'

type PayslipViewerProps = {
  isVisible: boolean
  document?: PayslipDocument
  onDownload: (document: PayslipDocument) => unknown
  onClose: () => void
}

/** Shows a document, from where it can be saved. */
export function PayslipViewer({ isVisible, document, onDownload, onClose }: PayslipViewerProps) {
  const file = useServiceDocument(document?.path ?? '')
  if (!document) return null
  const [title, question] = document.id
    ? [TEXT.PAYSLIP_PDF_DOWNLOAD_TITLE, TEXT.PAYSLIP_PDF_DOWNLOAD_MESSAGE]
    : [TEXT.WAGE_COMPILATION_PDF_DOWNLOAD_TITLE, TEXT.WAGE_COMPILATION_PDF_DOWNLOAD_MESSAGE]
  return (
    <AttachmentModal
      testID="PayslipAttachmentModal"
      visible={isVisible}
      title={document.title}
      {...file}
      noAttachmentTextKey={TEXT.NO_ATTACHMENTS}
      onRequestClose={onClose}
      download={() => askFirst(question, () => onDownload(document), title)}
    />
  )
}
