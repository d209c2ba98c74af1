import { useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { Retry } from '@/navigation/Retry'
import { PdfPages } from '@/platform/PdfPages'
import { decorative } from '../access/decorative'
import { Touchable } from '../buttons/Touchable'
import { useEntryText } from '../hooks/useEntryText'
import { useServiceSource } from '../hooks/useServiceSource'
import { Text } from '../layout/Text'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { Icon } from './Icon'

type AttachmentThumbnailProps = {
  /** The PDF document's address at the service. */
  uri: string
  onPress: () => void
  isDownloading?: boolean
}

/** The first page of a PDF document, to press for the whole of it. */
export function AttachmentThumbnail({
  uri,
  onPress,
  isDownloading = false,
}: AttachmentThumbnailProps) {
  const colors = useOldThemedColors()
  const textOf = useEntryText()
  const source = useServiceSource(uri)
  const [state, setState] = useState<'loading' | 'loaded' | 'empty' | 'failed'>('loading')

  return (
    <View style={styles.row}>
      <Touchable
        accessibilityLabel={textOf(TEXT.VIEW)}
        disabled={state !== 'loaded' || isDownloading}
        onPress={onPress}
        style={styles.press}
      >
        {/* The document would take the press, and let itself be moved about. */}
        <View pointerEvents="none" style={[styles.page, { backgroundColor: colors.surface }]}>
          {state !== 'failed' && (
            <PdfPages
              {...source}
              firstPageOnly
              isKept
              onLoad={pages => setState(pages > 0 ? 'loaded' : 'empty')}
              onError={() => setState('failed')}
              style={styles.pdf}
            />
          )}
          {state === 'loading' && (
            <ActivityIndicator
              {...decorative}
              size="small"
              color={colors.primary}
              style={StyleSheet.absoluteFill}
            />
          )}
        </View>
        {/* Its room is kept free, so that nothing moves when it comes. */}
        <Text
          textKey={TEXT.VIEW}
          style={[styles.view, { color: colors.secondary }, state !== 'loaded' && styles.hidden]}
        />
      </Touchable>
      {state === 'failed' && <NoAttachment onRetry={() => setState('loading')} />}
    </View>
  )
}

function NoAttachment({ onRetry }: { onRetry: () => void }) {
  const { disabled: color } = useOldThemedColors()
  return (
    <View style={styles.none}>
      {/* Perhaps only the network was out. */}
      <Retry readAgain={onRetry} />
      <Icon iconSet="MaterialIcons" name="attach-file" size={Mixins.scale(28)} color={color} />
      <Text textKey={TEXT.NO_ATTACHMENTS_SHORT} style={{ color }} />
    </View>
  )
}

const SIZE = Mixins.scale(40)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  press: { alignItems: 'center' },
  page: { width: SIZE, height: SIZE, borderRadius: 4, overflow: 'hidden' },
  pdf: { width: SIZE, height: SIZE },
  view: { fontSize: Base.spacing.sm },
  hidden: { opacity: 0 },
  none: { alignItems: 'center', marginLeft: Base.spacing.xs },
})
