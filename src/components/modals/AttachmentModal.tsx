import { Header, Icon as Drawing } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { useActOnce } from '@/design-system/useActOnce'
import { TEXT, type TextEntry } from '@/i18n/texts'
import { fingerRoom } from '../access/fingerRoom'
import { Touchable } from '../buttons/Touchable'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { PdfDocument } from '../media/PdfDocument'
import { SlidingScreen } from '../overlay/SlidingScreen'
import { Base, Colors } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type AttachmentModalProps = {
  visible: boolean
  title?: string
  /** The address of the PDF document. */
  source: string
  /** The value of the request's Authorization header. */
  auth: string
  /** Shown when the document can't be loaded. */
  noAttachmentTextKey: TextEntry
  /** The close icon and the system's back button. */
  onRequestClose: () => void
  /** Adds a download icon. While the work that it returns is running, further presses do nothing. */
  download?: () => unknown
  testID?: string
}

/** Only screen readers need it, and the text table has no entry for it. */
const DOWNLOAD: TextEntry = { no: 'Last ned', en: 'Download', textChecked: false }

/** Shows a PDF document of the service over the whole screen. */
export function AttachmentModal({
  visible,
  title,
  source,
  auth,
  noAttachmentTextKey,
  onRequestClose,
  download,
  testID,
}: AttachmentModalProps) {
  const textOf = useEntryText()
  const { background, text } = useOldThemedColors()
  const downloadOnce = useActOnce(download)
  return (
    <SlidingScreen isVisible={visible} onBack={onRequestClose} label={title} testID={testID}>
      <Header
        leftComponent={<Drawing iconType="CloseIcon" a11yLabel={textOf(TEXT.A11Y_LABEL_CLOSE)} />}
        onLeftPress={onRequestClose}
        title={title}
        rightComponent={
          download && (
            <Touchable
              onPress={() => void downloadOnce()}
              accessibilityLabel={textOf(DOWNLOAD)}
              style={fingerRoom}
            >
              <Icon
                iconSet="MaterialCommunityIcons"
                name="cloud-download-outline"
                size={Base.sizes.icon}
                color={Colors.OLD_PALETTE.CORNFLOWER_600_A}
              />
            </Touchable>
          )
        }
      />
      <PdfDocument
        key={source}
        uri={source}
        headers={{ Authorization: auth }}
        loader={{ color: Colors.OLD_DEFAULT_COLORS.travels.primary }}
        fallback={() => (
          <Text textKey={noAttachmentTextKey} style={[styles.message, { color: text }]} />
        )}
        style={[styles.page, { backgroundColor: background }]}
      />
    </SlidingScreen>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  message: { marginHorizontal: 16, fontSize: 16, lineHeight: 22, textAlign: 'center' },
})
