import { View } from 'react-native'
import type { PictureProps } from './Picture'

/** A picture that ships with the app; the page's server has it under its name. */
export function Picture({
  name,
  contentFit = 'contain',
  style,
  accessibilityLabel = '',
  testID,
}: PictureProps) {
  return (
    <View style={style} testID={testID}>
      <img
        src={`/pictures/${name}.svg`}
        alt={accessibilityLabel}
        draggable={false}
        style={{ width: '100%', height: '100%', objectFit: contentFit }}
      />
    </View>
  )
}
