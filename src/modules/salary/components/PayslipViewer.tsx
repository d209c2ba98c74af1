import { askFirst } from '@/api/askFirst'
import { getAuthorization } from '@/api/authorization'
import { AttachmentModal } from '@/components/modals/AttachmentModal'
import { TEXT } from '@/i18n/texts'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import type { PayslipDocument } from './usePayslipDocuments'

type PayslipViewerProps = {
  isVisible: boolean
  document?: PayslipDocument
  onDownload: (document: PayslipDocument) => unknown
  onClose: () => void
}

/** Shows a document, from where it can be saved. */
export function PayslipViewer({ isVisible, document, onDownload, onClose }: PayslipViewerProps) {
  const serverUrl = useAppSelector(getServerUrl)
  const sessionToken = useAppSelector(getSessionToken)
  if (!document) return null
  const [title, question] = document.id
    ? [TEXT.PAYSLIP_PDF_DOWNLOAD_TITLE, TEXT.PAYSLIP_PDF_DOWNLOAD_MESSAGE]
    : [TEXT.WAGE_COMPILATION_PDF_DOWNLOAD_TITLE, TEXT.WAGE_COMPILATION_PDF_DOWNLOAD_MESSAGE]
  return (
    <AttachmentModal
      testID="PayslipAttachmentModal"
      visible={isVisible}
      title={document.title}
      source={`${serverUrl}/v2/${document.path}`}
      auth={getAuthorization('0', sessionToken ?? '')}
      noAttachmentTextKey={TEXT.NO_ATTACHMENTS}
      onRequestClose={onClose}
      download={() => askFirst(question, () => onDownload(document), title)}
    />
  )
}
