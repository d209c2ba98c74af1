import { type ReactNode, useState } from 'react'
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { PdfPages, type PdfPagesProps } from '@/platform/PdfPages'
import { logUrlError } from '@/utils/logger'
import { decorative } from '../access/decorative'
import { Text } from '../layout/Text'
import { Base } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type PdfDocumentProps = PdfPagesProps & {
  loader?: Pick<ActivityIndicatorProps, 'size' | 'color'>
  /** Above the loader. */
  loadingTextKey?: TextEntry
  /** In place of a document that can't be read, which may be tried again. */
  fallback?: (failure: unknown, readAgain: () => void) => ReactNode
}

/** A PDF document with a loader until it stands. Another one needs an element with another key. */
export function PdfDocument({
  loader,
  loadingTextKey,
  fallback,
  style,
  onLoad,
  onError,
  ...document
}: PdfDocumentProps) {
  const { primary, text } = useOldThemedColors()
  const [state, setState] = useState<'loading' | 'loaded' | { failure: unknown }>('loading')
  const fail = (failure: unknown) => {
    // Whoever leaves ends the reading.
    if (failure instanceof Error && failure.message === 'canceled') return
    setState({ failure })
    logUrlError(failure)
    onError?.(failure)
  }
  return (
    // A thumbnail would take the press, and let itself be moved about.
    <View pointerEvents={document.firstPageOnly ? 'none' : 'auto'} style={[styles.frame, style]}>
      {typeof state === 'object' && fallback ? (
        fallback(state.failure, () => setState('loading'))
      ) : (
        <PdfPages
          {...document}
          style={styles.pages}
          onLoad={pages => {
            setState('loaded')
            onLoad?.(pages)
          }}
          onError={fail}
        />
      )}
      {state === 'loading' && (
        <View style={styles.loading}>
          {loadingTextKey && (
            <Text textKey={loadingTextKey} style={[styles.text, { color: text }]} />
          )}
          <ActivityIndicator {...decorative} size="large" color={primary} {...loader} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { justifyContent: 'center' },
  // The frame shows around the pages.
  pages: { flex: 1, backgroundColor: 'transparent' },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: Base.spacing.md,
    pointerEvents: 'none',
  },
  text: { fontSize: Base.fonts.xs },
})
