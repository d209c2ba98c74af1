import { PALETTE } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { useServiceSource } from '@/components/hooks/useServiceSource'
import { Text } from '@/components/layout/Text'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { PdfPages } from '@/platform/PdfPages'
import { logUrlError } from '@/utils/logger'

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
  const { surface, primary, text } = useOldThemedColors()
  const source = useServiceSource(uri)
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  return (
    <View style={[styles.document, { height: height / 2, backgroundColor: surface }]}>
      {state === 'failed' ? (
        <Text textKey={TEXT.NO_ATTACHMENTS} style={[styles.message, { color: text }]} />
      ) : (
        <PdfPages
          {...source}
          isFitted
          style={styles.pages}
          onLoad={() => setState('loaded')}
          onError={failure => {
            setState('failed')
            logUrlError(failure)
          }}
        />
      )}
      {state === 'loading' && (
        <ActivityIndicator
          {...decorative}
          size="large"
          color={primary}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  approve: { color: PALETTE.WHITE, fontSize: Base.fonts.s },
  document: { justifyContent: 'center' },
  message: { marginHorizontal: Base.spacing.md, fontSize: Base.fonts.m, textAlign: 'center' },
  pages: { flex: 1 },
})
