import type { StyleProp, ViewStyle } from 'react-native'
import Pdf from 'react-native-pdf'

export type PdfPagesProps = {
  uri: string
  headers?: Record<string, string>
  /** For a thumbnail. */
  firstPageOnly?: boolean
  /** The next time it isn't read again. */
  isKept?: boolean
  /** Shows a page whole, at the height of the view, in place of filling its width. */
  isFitted?: boolean
  style?: StyleProp<ViewStyle>
  onLoad?: (pages: number) => void
  onError?: (failure: unknown) => void
}

/** A PDF document of the service. */
export const PdfPages = ({
  uri,
  headers,
  firstPageOnly = false,
  isKept = false,
  isFitted = false,
  style,
  onLoad,
  onError,
}: PdfPagesProps) => (
  <Pdf
    source={{ uri, headers, cache: isKept }}
    trustAllCerts={false}
    singlePage={firstPageOnly}
    fitPolicy={isFitted ? 1 : 0}
    style={style as ViewStyle}
    onLoadComplete={onLoad}
    onError={onError}
  />
)
