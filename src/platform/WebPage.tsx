import type { StyleProp, ViewStyle } from 'react-native'
import { WebView } from 'react-native-webview'

export type WebPageProps = {
  uri: string
  /** What a screen reader calls it. */
  title: string
  onLoadEnd: (isLoading: boolean) => void
  style?: StyleProp<ViewStyle>
}

/** A page of the web inside the app, fetched afresh each time. */
export const WebPage = ({ uri, title, onLoadEnd, style }: WebPageProps) => (
  <WebView
    source={{ uri }}
    cacheEnabled={false}
    accessibilityLabel={title}
    onLoadEnd={({ nativeEvent }) => onLoadEnd(nativeEvent.loading)}
    // On Android the end can come while a part of the page begins to load, and isn't told again.
    onLoadProgress={({ nativeEvent }) => {
      if (nativeEvent.progress === 1) onLoadEnd(false)
    }}
    style={style}
  />
)
