import { View } from 'react-native'
import type { WebPageProps } from './WebPage'

export const WebPage = ({ uri, title, onLoadEnd, style }: WebPageProps) => (
  <View style={style}>
    <iframe
      src={uri}
      title={title}
      // The page must not lead the app away.
      sandbox="allow-scripts allow-same-origin allow-popups"
      onLoad={() => onLoadEnd(false)}
      style={{ width: '100%', height: '100%', border: 0 }}
    />
  </View>
)
