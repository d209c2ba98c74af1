import { useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { useServiceSource } from '@/components/hooks/useServiceSource'
import { Image } from '@/components/media/Image'
import { PdfDocument } from '@/components/media/PdfDocument'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Colors } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { getServerUrl } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import type { OrderDocument } from '../store/records'

const PICTURES = ['image/gif', 'image/jpeg', 'image/png', 'image/jpg']
const PDF = 'application/pdf'

/** With an `id` it is a document of an order, whose address has no scheme. */
type Attachment = Pick<OrderDocument, 'id' | 'mimeType' | 'url'>

type AttachmentBottomHalfModalProps = {
  attachment?: Attachment
  isVisible: boolean
  onClose: () => void
}

/** Shows a picture or a PDF document; of any other file, nothing. */
export function AttachmentBottomHalfModal({
  attachment,
  isVisible,
  onClose,
}: AttachmentBottomHalfModalProps) {
  // The caller forgets the attachment while the sheet still slides away.
  const [shown, setShown] = useState(attachment)
  if (attachment && attachment !== shown) setShown(attachment)
  if (!shown?.mimeType || ![PDF, ...PICTURES].includes(shown.mimeType)) return null
  return (
    <BottomHalfModal
      labelKey={TEXT.ATTACHMENTS}
      isVisible={isVisible}
      onClose={onClose}
      hideSaveButton
      disableSwipeDown
      hideSwipeDownBar
      extraPaddingTop
    >
      <Content key={shown.url} {...shown} />
    </BottomHalfModal>
  )
}

function Content({ id, url, mimeType }: Attachment) {
  const window = useWindowDimensions()
  const { protocol } = new URL(useAppSelector(getServerUrl))
  const source = useServiceSource(id ? `${protocol}//${url}/content` : url)
  const size = { width: window.width, height: window.height / 2 }
  return mimeType === PDF ? (
    <PdfDocument {...source} fit="height" style={[size, styles.pdf]} />
  ) : (
    <Image source={source} isZoomEnabled style={[size, { resizeMode: 'contain' }]} />
  )
}

const styles = StyleSheet.create({
  pdf: { backgroundColor: Colors.OLD_DEFAULT_COLORS.surface },
})
