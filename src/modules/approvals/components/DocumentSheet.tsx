import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { HttpStatus } from '@/api/httpStatus'
import { useServiceSource } from '@/components/hooks/useServiceSource'
import { FailedState } from '@/components/layout/FailedState'
import { Text } from '@/components/layout/Text'
import { PdfDocument } from '@/components/media/PdfDocument'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { RefusedDocument } from '@/platform/RefusedDocument'

type DocumentSheetProps = {
  isVisible: boolean
  /** The document's address at the service. */
  uri: string
  isBlocked?: boolean
  onApprove: () => unknown
  onClose: () => void
  onHidden?: () => void
}

/** The papers behind what is to be approved, with the approval at hand. */
export function DocumentSheet({
  isVisible,
  uri,
  isBlocked = false,
  onApprove,
  onClose,
  onHidden,
}: DocumentSheetProps) {
  return (
    <BottomHalfModal
      labelKey={TEXT.ATTACHMENTS}
      isVisible={isVisible}
      disableSwipeDown
      hideSwipeDownBar
      extraPaddingTop
      isSaveButtonDisabled={isBlocked}
      saveComponent={<Text textKey={TEXT.BUTTON_APPROVE} style={styles.approve} />}
      onSave={onApprove}
      onClose={onClose}
      onModalHide={onHidden}
    >
      <Document uri={uri} />
    </BottomHalfModal>
  )
}

/** Exists only while the sheet is seen, so that each opening reads the document anew. */
function Document({ uri }: { uri: string }) {
  const { height } = useWindowDimensions()
  const { surface, text } = useOldThemedColors()
  const source = useServiceSource(uri)
  return (
    <PdfDocument
      {...source}
      fit="height"
      fallback={(failure, readAgain) =>
        // Nobody may be turned down for receipts that only couldn't be read.
        failure instanceof RefusedDocument && failure.status === HttpStatus.NOT_FOUND ? (
          <Text textKey={TEXT.NO_ATTACHMENTS} style={[styles.message, { color: text }]} />
        ) : (
          <FailedState onRefresh={readAgain} />
        )
      }
      style={{ height: height / 2, backgroundColor: surface }}
    />
  )
}

const styles = StyleSheet.create({
  approve: { color: PALETTE.WHITE, fontSize: Base.fonts.s },
  message: { marginHorizontal: Base.spacing.md, fontSize: Base.fonts.m, textAlign: 'center' },
})
